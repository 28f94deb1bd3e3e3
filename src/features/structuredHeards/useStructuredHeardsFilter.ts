/*
 * Holds the edits to a saved filter and merges them with what the service offers. The market names
 * load first, then the entries of the chosen market; for each entry an edit wins over the saved
 * choice, and that over the offer's own. Changing the market drops the edits, and the saved
 * choices apply only while the market is the saved one. The caller gets the merged `facetList`,
 * which it can apply as it is.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useSelector } from 'react-redux';

import { checQuerykNetworkError } from '@/features/workspace/checQuerykNetworkError';
import { DEFAULT_STRUCTURED_HEARDS_MAP as KEYS } from '@/features/workspace/constants';
import {
  findPreset,
  type StructuredHeardsFilterEntry,
} from '@/features/workspace/filters/structuredHeardsPayload';
import { workspaceApi } from '@/features/workspace/service';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';

import {
  differsFrom,
  type FilterEntry,
  type FilterList,
  getMarkets,
  hasSameNames,
  toChoice,
  toNodes,
} from './filterList';
import { loadMarketFilter } from './loadMarketFilter';

/**
 * Shows a message for network errors, and throws every error again so that the query still fails
 * and `error` and `retry` work.
 */
function tellFailure(error: unknown): never {
  if (checQuerykNetworkError(error)) {
    NavigationService.getNotificationManager()?.show({
      message: t('common.error.communicationMessage'),
    });
  }
  throw error;
}

/** The filter of a widget of structured heards while it is being edited. */
export function useStructuredHeardsFilter({ activeFilter }: { activeFilter?: FilterList }) {
  const preferences = useSelector(getPreferences);
  /** The saved filter, which comes back when its market is chosen again, until all is reset. */
  const [saved, setSaved] = useState(activeFilter);
  const [markets, setMarkets] = useState(getMarkets(activeFilter));
  /** The newest first. */
  const [edits, setEdits] = useState<StructuredHeardsFilterEntry[]>([]);

  const names = useQuery({
    queryKey: ['getMarketData'],
    queryFn: () => workspaceApi.getStructuredHeardsMarket().catch(tellFailure),
  });
  // False during a reload as well, which empties the market row and hides the other entries until
  // the names are back.
  const hasNames = names.isSuccess && !names.isFetching;
  // The markets are part of the key, so each choice of market has its own load. Unused answers are
  // dropped at once.
  const offer = useQuery({
    queryKey: ['structuredHeardsFacets', markets],
    queryFn: () => loadMarketFilter(markets).catch(tellFailure),
    enabled: hasNames && markets.length > 0,
    gcTime: 0,
  });

  const restored = hasSameNames(markets, getMarkets(saved)) ? (saved ?? []) : [];
  // `find` takes the first match, so the edits have to come before the saved entries.
  const choices = [...edits, ...restored];
  const withChoice = ({ allValues, ...entry }: FilterEntry): FilterEntry => {
    const choice = choices.find(({ key }) => key === entry.key) ?? entry;
    // A period has no list of names to compare with, so it is passed on unchanged.
    if (choice.key === KEYS.period) return choice;
    return { ...choice, values: toChoice(choice.values, allValues), allValues };
  };

  const allMarkets = hasNames ? names.data.results.map(({ market }) => market) : [];
  const facetList: FilterList = [
    { key: KEYS.Market, values: hasNames ? markets : [], allValues: toNodes(allMarkets) },
    ...((hasNames && offer.data) || []).map(withChoice),
  ];
  const isLoading = names.isFetching || offer.isFetching;
  const failed = [names, offer].find(({ isError }) => isError);

  const chooseMarkets = (chosen: readonly string[]) => {
    setMarkets(chosen);
    // Names ticked for one market need not exist in another.
    setEdits([]);
  };

  return {
    facetList,
    isLoading,
    /** Why rows are missing. */
    error: isLoading ? undefined : failed?.error,
    retry: () => void failed?.refetch(),
    isUntouched:
      saved === activeFilter && edits.length === 0 && hasSameNames(markets, getMarkets(saved)),
    isSubmitEnable:
      facetList.length > 1 && !isLoading && differsFrom(activeFilter, facetList, preferences),
    updateSelectedValues(entry: StructuredHeardsFilterEntry) {
      if (entry.key === KEYS.Market) {
        chooseMarkets(entry.values);
        return;
      }
      const isNoPeriod = entry.key === KEYS.period && entry.values.length === 0;
      // There is always a period: an empty one becomes the preset.
      const edit = isNoPeriod ? { key: KEYS.period, values: [findPreset()] } : entry;
      // Replaces the earlier edit of the same key, so each key has one edit at most.
      setEdits((others) => [edit, ...others.filter(({ key }) => key !== edit.key)]);
    },
    resetAll() {
      // Forgetting the saved filter keeps its choices from returning with its market.
      setSaved(undefined);
      chooseMarkets([]);
    },
  };
}
