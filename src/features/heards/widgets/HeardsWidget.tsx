import { toCardList } from '@/features/workspace/filters/useSearchList';
import { useWidget } from '@/features/workspace/useWidget';
import type { WidgetProps } from '@/features/workspace/widgetProps';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import { trackWidgetArticleUsage } from '@/services/usage/articleEvents';

import { HeardsPureComponent } from '../components/HeardsPureComponent';
import { WithHeardPane } from '../components/WithHeardPane';
import { WorkspaceHeardItem } from '../components/WorkspaceHeardItem';
import { useHeardArticle } from '../useHeardArticle';
import { useHeards } from '../useHeards';

/** The live heards that fit the filters of one tab. */
export function HeardsWidget(props: WidgetProps) {
  const { widgetTabData, widgetMainTitle } = props;
  // Ignores a saved pause of another client, because the widget has no button to end it.
  const heards = useHeards({ ...widgetTabData, streamingStatus: 'play' });
  const { isActive, saveData } = useWidget(props, toCardList(heards.heardsState));
  const { pane, openPane, onPanelClose } = useHeardArticle(isActive);

  const openHeard = async ({ Id, Geography }: HeardRecord) => {
    const article = await openPane(Id.replace(/_.*/, ''), Geography);
    if (!article) return;
    void trackWidgetArticleUsage({ ...article, Commodity: article.Commodities }, widgetMainTitle);
  };

  return (
    <WithHeardPane onPanelClose={onPanelClose} pane={pane}>
      <HeardsPureComponent
        estimatedItemSize={80}
        heards={heards}
        isShown={isActive}
        onFilterApplied={saveData}
        renderItem={({ item }) => <WorkspaceHeardItem item={item} onPress={openHeard} />}
        widgetMainTitle={widgetMainTitle}
      />
    </WithHeardPane>
  );
}
