import { StillTabs } from '@/components/screen/StillTabs';
import { ListTab } from '@/features/workspace/savedWatchlist';
import { WS_WORKSPACE_TABS } from '@/hub/names';
import { t } from '@/i18n/t';

/** Switches between the user's own lists and the public ones. */
export function ListTabs({ tab, onChange }: { tab: ListTab; onChange?: (tab: ListTab) => void }) {
  return (
    <StillTabs
      index={tab - 1}
      onIndexChange={(index) => onChange?.(index === 0 ? ListTab.Own : ListTab.Curated)}
      routes={(['myWatchlist', 'tavrinWatchlist'] as const).map((name) => ({
        key: WS_WORKSPACE_TABS[name],
        name: t(`workspace.watchlist.tabs.${name}`),
      }))}
    />
  );
}
