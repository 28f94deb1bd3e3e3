import { useDispatch, useSelector } from 'react-redux';

import { toWrittenContentTab } from './alertRecord';
import { isBellLoading, newsInstantAlertId } from './selectors';
import { deleteAlert } from './slice';
import type { AlertList } from './types';
import { useInstantAlert } from './useInstantAlert';

/**
 * The bell of a list, which makes or deletes the alert with that list's filters. It is lit by what
 * `checkAlert` has found for the same list, and by nothing else.
 */
export function useListAlert(list: AlertList) {
  const dispatch = useDispatch();
  const { createInstantAlert } = useInstantAlert();
  const id = useSelector(newsInstantAlertId(list));
  const isLoading = useSelector(isBellLoading(list));

  const onPress = () => {
    const { from, routeName, ...place } = list;
    if (isLoading) return;
    if (id) {
      dispatch(deleteAlert({ id }));
    } else if (from === 'searchTemplatePage') {
      createInstantAlert({ ...place, type: 'news', isFromCommodityMarkets: true });
    } else {
      createInstantAlert({ ...place, type: from, screenName: toWrittenContentTab(routeName) });
    }
  };

  return { isActive: Boolean(id), isLoading, onPress };
}
