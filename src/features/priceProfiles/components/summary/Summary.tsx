import { useNavigation } from '@react-navigation/native';
import { useContext, useDeferredValue, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { useIsTold } from '@/components/feedback/selfRetry';
import { NewsTab } from '@/constants/contentEnums';
import { fetchChart } from '@/features/prices/actions';
import { withLastPrice } from '@/features/prices/chartSeries';
import { type ChartSummary, createPriceProfileSelectors } from '@/features/prices/selectors';
import { useChartSummary } from '@/features/prices/useChartSummary';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { Overlays, PRICE_PROFILE_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { LocalNavigation, PlainRoute } from '@/hub/routes';
import { t } from '@/i18n/t';
import { RefreshControl } from '@/platform/drawing/RefreshControl';
import type { NewsSearchItem } from '@/records/articles/types';
import type { SymbolMetadata, SymbolRationale } from '@/records/prices/types';
import { getUserFlags } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

import { SymbolItemDetailed } from '../SymbolItemDetailed';
import { useProfileInsets, VisitContext } from '../useProfileInsets';
import { ChartSummaryItem } from './ChartSummaryItem';
import { ChartSummaryItemGifted } from './ChartSummaryItemGifted';
import { ChartSummaryTablet } from './ChartSummaryTablet';
import { NewsSummaryItem } from './NewsSummaryItem';
import { RationaleSummaryItem } from './RationaleSummaryItem';
import { SnapshotChartSummaryTablet } from './SnapshotChartSummaryTablet';
import { SnapshotChartSummaryTabletMini } from './SnapshotChartSummaryTabletMini';

export type SummaryParams = {
  priceProfileId: string;
  symbolMetadata?: SymbolMetadata | null;
  symbolRationale?: SymbolRationale | null;
  /** Without it there is no pull to refresh. */
  handleLoadPriceProfile?: () => void;
  /** The summary is the body of a snapshot widget. */
  fromWorkSpace?: boolean;
  /** Titles of the fields that the widget shows. */
  filterParams?: readonly string[];
  /** Changes the symbol of the widget. */
  searchSymbol?: () => void;
  isMiniView?: boolean;
};

/**
 * The lists of articles in display order, each with its selector and the tab that shows all of it.
 */
const sections = [
  {
    selector: 'getCommentarySummary',
    title: 'priceProfile.summary.commentaryTitle',
    tab: PRICE_PROFILE_TABS.Commentary,
    testId: 'price-profile-market-commentary',
  },
  {
    selector: 'getPortCommentarySummary',
    title: 'priceProfile.summary.portCommentaryTitle',
    tab: PRICE_PROFILE_TABS.PortCommentary,
    testId: 'price-profile-port-commentary',
  },
  {
    selector: 'getSubscriberNotesSummary',
    title: 'priceProfile.summary.subscriberNotesTitle',
    tab: PRICE_PROFILE_TABS.SubscriberNotes,
    testId: 'price-profile-subscriber-notes',
  },
] as const;

type ArticleSectionProps = {
  section: (typeof sections)[number];
  id: string;
  onExpandPress: () => void;
};

/** The first articles of one kind; nothing while there are none. */
function ArticleSection({ section, id, onExpandPress }: ArticleSectionProps) {
  const { isTablet } = useTabletContext();
  const selector = createPriceProfileSelectors(id)[section.selector];
  const { loading, data } = useSelector(selector);
  if (data.length === 0) return null;

  const openArticle = (item: NewsSearchItem) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        itemId: item.Id,
        newsTab: NewsTab.AllNews,
        sourceType: 'Default',
        symbol: id,
        selector,
      },
    });

  const title = t(section.title);
  return (
    <NewsSummaryItem
      a11yContext={title}
      hideContentType
      items={data}
      loading={loading}
      onExpandPress={onExpandPress}
      onPress={openArticle}
      relocate={isTablet}
      testId={section.testId}
      title={title}
    />
  );
}

const noItems: ChartSummary['items'] = [];

/** The most important data of a price, on one page. */
export function Summary({ route: { params } }: { route: { params: SummaryParams } }) {
  const {
    priceProfileId: id,
    symbolMetadata,
    symbolRationale,
    handleLoadPriceProfile,
    fromWorkSpace = false,
    filterParams,
    searchSymbol,
    isMiniView = false,
  } = params;
  const colors = useAppColors();
  const dispatch = useDispatch();
  const isTold = useIsTold();
  const navigation = useNavigation<LocalNavigation>();
  const { isTablet } = useTabletContext();
  const { top, bottom } = useProfileInsets();
  const { hasAdvancedCharting } = useSelector(getUserFlags);
  const chart = useChartSummary(id);
  // Draws the price first; the chart's page and the articles below follow right after it.
  const isRestDue = useDeferredValue(true, false);

  // Whoever opens a price wants to see it, wherever an earlier visit has ended.
  const page = useRef<ScrollView>(null);
  const visit = useContext(VisitContext);
  useEffect(() => page.current?.scrollTo({ y: 0, animated: false }), [visit]);

  const hasWriting = isRestDue && !fromWorkSpace;

  const openTab = (tab: PlainRoute) => () => navigation.navigate(tab);
  const isInProfile = !fromWorkSpace;
  // A price without a history has no chart, but one whose history could not be loaded says so.
  const hasChart = !chart.isEmpty || chart.loading || Boolean(chart.error);
  // On a phone, the card of a widget is too narrow for the row of the price, and too low for its
  // chart.
  const hasHeader = isTablet || isMiniView;
  const rationaleTitle = t('priceProfile.summary.rationaleTitle');

  const renderTabletHeader = (metadata: SymbolMetadata) => {
    const shared = { profileId: id, chartData: chart, metadata };
    if (!fromWorkSpace) return <ChartSummaryTablet {...shared} />;
    const Header = isMiniView ? SnapshotChartSummaryTabletMini : SnapshotChartSummaryTablet;
    // A card on a phone must not show an edit icon that its full view does not have.
    const onEdit = isTablet ? searchSymbol : undefined;
    return <Header {...shared} searchSymbol={onEdit} />;
  };

  return (
    <ScrollView
      contentContainerStyle={[
        (isTablet || !isMiniView) && styles.content,
        isInProfile && { paddingTop: top, paddingBottom: bottom },
      ]}
      ref={page}
      refreshControl={
        handleLoadPriceProfile && (
          <RefreshControl
            colors={[colors.link]}
            onRefresh={handleLoadPriceProfile}
            progressViewOffset={top}
            refreshing={false}
            tintColor={colors.headText}
          />
        )
      }
      showsVerticalScrollIndicator={false}
      testID="price-profile-summary"
    >
      {hasHeader && symbolMetadata && renderTabletHeader(symbolMetadata)}
      {symbolMetadata && (
        <SymbolItemDetailed
          filterParams={filterParams}
          // A widget shows the fields that its user has chosen.
          fullSize={isTablet || fromWorkSpace}
          isGridView={fromWorkSpace}
          isMiniView={isMiniView}
          isYIndicatorVisible={false}
          item={symbolMetadata}
        />
      )}
      {!hasHeader && chart.isGifted && <ChartSummaryItemGifted symbol={id} />}
      {!hasHeader && hasAdvancedCharting && hasChart && !chart.isGifted && (
        <ChartSummaryItem
          key={id}
          chartItems={isRestDue ? withLastPrice(chart.items, symbolMetadata) : noItems}
          error={chart.error}
          // What the reader has set on the chart stays while its history is loaded again.
          loading={(chart.loading && chart.isEmpty) || !isRestDue}
          onExpandPress={isInProfile ? openTab(PRICE_PROFILE_TABS.Chart) : undefined}
          onRetry={() => dispatch(fetchChart(id, { isTold: isTold() }))}
          testID="price-profile-chart-summary"
        />
      )}
      {hasWriting && symbolRationale && (
        <RationaleSummaryItem
          a11yContext={rationaleTitle}
          onPress={openTab(PRICE_PROFILE_TABS.Rationale)}
          symbolRationale={symbolRationale}
          title={rationaleTitle}
        />
      )}
      {hasWriting &&
        sections.map((section) => (
          <ArticleSection
            key={section.tab}
            id={id}
            onExpandPress={openTab(section.tab)}
            section={section}
          />
        ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { paddingHorizontal: 2 * metrics.gridStep } });
