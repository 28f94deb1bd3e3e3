import { useDispatch, useSelector } from 'react-redux';

import { RetryLine } from '@/components/feedback/RetryLine';
import { useRestOfRows } from '@/components/grid/useRestOfRows';
import { LoadType } from '@/constants/contentEnums';
import { fetchSymbols } from '@/features/watchlists/rows/actions';
import { getSortedSymbols } from '@/features/watchlists/rows/selectors';
import { getKeySymbols } from '@/features/watchlists/selectors';
import { t } from '@/i18n/t';
import { canLoadPage, type PagingStatus } from '@/store/createPagingReducerHandler';

import { SymbolsGrid, type SymbolsGridProps } from '../components/grid/SymbolsGrid';

type WatchlistTableProps = Pick<SymbolsGridProps, 'onDelete' | 'readRow' | 'children'> & {
  listKey: string;
  status: PagingStatus;
};

/** All prices of a watchlist as a table, or with a line that says how many of them it has. */
export function WatchlistTable({ listKey, status, ...grid }: WatchlistTableProps) {
  const dispatch = useDispatch();
  const rows = useSelector(getSortedSymbols(listKey));
  const total = new Set(useSelector(getKeySymbols(listKey))).size;
  const load = (loadType: LoadType) =>
    void dispatch(fetchSymbols({ key: listKey, loadType, toEnd: true }));
  const isWanted = rows.length < total;
  const { isComing, hasFailed, retry } = useRestOfRows({ list: status, isWanted, load });

  return (
    <SymbolsGrid
      {...grid}
      useSafeArea
      data={rows}
      headerComponent={() =>
        hasFailed && (
          <RetryLine
            message={t('common.partLoaded', { count: rows.length, total })}
            onRetry={retry}
          />
        )
      }
      id="watchlist"
      // While rows are reloaded, the old ones stay on the screen.
      loadType={isComing ? LoadType.PageLoad : LoadType.Idle}
      onEvent={({ type }) => {
        if (type === 'onReachedEnd' && canLoadPage(status)) load(LoadType.PageLoad);
      }}
    />
  );
}
