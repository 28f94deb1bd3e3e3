import { NewsInfographicsItem } from '@/features/news/infographics/components/NewsInfographicsItem';
import { KeyType } from '@/features/search/keyTypes';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { RouteTarget } from '@/hub/routes';
import { checkAccess } from '@/services/menu/access';

import type { UnderField } from '../SearchScreenBase';
import { AnalyticsDatasetItem, CalculatedCurveItem, ForwardCurveItem } from './dataItems';
import { SearchButtons } from './SearchButtons';
import { SearchResults } from './SearchResults';

const { AdvancedCharting, ForwardCurvesCharting } = MAIN_ROUTES;

/** Whoever finds a series may lack the right to the page that charts it. */
function openChart(...target: RouteTarget<typeof AdvancedCharting | typeof ForwardCurvesCharting>) {
  if (checkAccess(...target)) NavigationService.navigate(...target);
}

export const SearchCalculatedCurvesResults = ({ top }: UnderField) => (
  <SearchResults
    keyField="shortKey"
    keyType={KeyType.CalculatedCurves}
    renderItem={({ item }) => (
      <CalculatedCurveItem
        item={item}
        onPress={() => openChart(AdvancedCharting, { calculation: item })}
      />
    )}
    top={top}
  />
);

export const SearchForwardCurvesResults = ({ top }: UnderField) => (
  <SearchResults
    keyField="Curve_Code"
    keyType={KeyType.ForwardCurves}
    renderItem={({ item }) => (
      <ForwardCurveItem
        item={item}
        onPress={() => openChart(ForwardCurvesCharting, { curveCode: item.Curve_Code })}
      />
    )}
    top={top}
  >
    <SearchButtons keyType={KeyType.ForwardCurves} />
  </SearchResults>
);

export const SearchInfographicsResults = ({ top }: UnderField) => (
  <SearchResults
    keyField="Id"
    keyType={KeyType.Infographics}
    renderItem={({ item }) => <NewsInfographicsItem item={item} />}
    top={top}
  >
    <SearchButtons keyType={KeyType.Infographics} />
  </SearchResults>
);

export const SearchAnalyticsResults = ({ top }: UnderField) => (
  <SearchResults
    keyField="key"
    keyType={KeyType.Analytics}
    renderItem={({ item }) => (
      <AnalyticsDatasetItem
        item={item}
        onPress={() => openChart(AdvancedCharting, { symbol: item.key })}
      />
    )}
    top={top}
  >
    <SearchButtons keyType={KeyType.Analytics} />
  </SearchResults>
);
