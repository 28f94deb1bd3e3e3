import { StillTabs } from '@/components/screen/StillTabs';
import { ListTab } from '@/features/workspace/savedWatchlist';
import { WS_WORKSPACE_TABS } from '@/hub/names';
import { t } from '@/i18n/t';

const { myWatchlist, tavrinWatchlist } = WS_WORKSPACE_TABS;

/** Switches between the user's own lists and the public ones. */
export function ListTabs({ tab, onChange }: { tab: ListTab; onChange?: (tab: ListTab) => void }) {
  return (
    <StillTabs
      chosen={tab === ListTab.Own ? myWatchlist : tavrinWatchlist}
      onChoose={(key) => onChange?.(key === myWatchlist ? ListTab.Own : ListTab.Curated)}
      routes={[
        { key: myWatchlist, name: t('workspace.watchlist.tabs.myWatchlist') },
        { key: tavrinWatchlist, name: t('workspace.watchlist.tabs.tavrinWatchlist') },
      ]}
    />
  );
}
