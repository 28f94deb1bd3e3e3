import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import {
  forwardCurvesContractsTopMenuActions,
  forwardCurvesTopMenuActions,
} from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import { useAddPlotted } from '@/features/advancedCharts/useAddPlotted';
import { ChartHeaderButtons } from '@/features/charts/components/ChartHeaderButtons';
import { showMessage } from '@/features/charts/pageNotices';
import { useChartMenu } from '@/features/charts/useChartMenu';
import { fetchPriceProfile } from '@/features/prices/actions';
import { createPriceProfileSelectors } from '@/features/prices/selectors';
import { t } from '@/i18n/t';

import { ForwardCurveTopMenuOptions } from '../menus/ForwardCurveTopMenuOptions';
import { anchorSymbol } from '../selectors';

export type MenuProps = { isOnGrid: boolean };

const useCurveMenu = (isOnGrid: boolean) =>
  useChartMenu({
    isOnGrid,
    folder: AppConstants.FWD_CURVE_BOOKMARK_FOLDER_NAME,
    chartType: 'fcChart',
  });

export function ForwardCurvesTopMenu({ isOnGrid }: MenuProps) {
  const getMenu = useCurveMenu(isOnGrid);
  const openMenu = () =>
    showContextMenu(ForwardCurveTopMenuOptions, {
      ...getMenu(),
      actionItems: forwardCurvesTopMenuActions,
      showChartOrGridLabel: isOnGrid ? 'showChart' : 'showCurveData',
    });

  return <ChartHeaderButtons onOpenMenu={openMenu} />;
}

export function ContractsTopMenu({ isOnGrid }: MenuProps) {
  const dispatch = useDispatch();
  const getMenu = useCurveMenu(isOnGrid);
  const addToWatchlist = useAddPlotted();
  const { name: id } = useSelector(anchorSymbol);
  const { symbolMetadata } = useSelector(createPriceProfileSelectors(id).getItemById);
  const hasAnchor = id !== AppConstants.CHART_INVALID_SYMBOL;

  useEffect(() => {
    if (hasAnchor)
      dispatch(fetchPriceProfile({ id, loadType: LoadType.Load, fromContracts: true }));
  }, [dispatch, hasAnchor, id]);

  const addAnchor = () => {
    if (!hasAnchor) showMessage(t('forwardCurve.notification.invalidSymbol'));
    else if (symbolMetadata) addToWatchlist(symbolMetadata);
  };

  const openMenu = () =>
    showContextMenu(ForwardCurveTopMenuOptions, {
      ...getMenu(),
      ...(!hasAnchor &&
        !isOnGrid && {
          onShowChartHistoricalData: () => showMessage(t('forwardCurve.notification.selectOne')),
        }),
      actionItems: forwardCurvesContractsTopMenuActions,
      showChartOrGridLabel: isOnGrid ? 'showChart' : 'showHistoricalData',
      onWatchListAdd: addAnchor,
    });

  return <ChartHeaderButtons onAddToWatchlist={addAnchor} onOpenMenu={openMenu} />;
}
