import { useState } from 'react';
import { useDispatch } from 'react-redux';

import { t } from '@/i18n/t';
import { createNewestCheck } from '@/store/createNewestCheck';

import { workspaceApi } from '../service';
import { wsQueryFail } from '../slice';
import { checQuerykNetworkError } from '../checQuerykNetworkError';

export type KeyPageOption = { Name: string; isSelected: boolean };

/** The rows of the key-page screen: the ticked ones, and then the results of the last search. */
export function useWSCommonFilter({ initialValues }: { initialValues: KeyPageOption[] }) {
  const dispatch = useDispatch();
  const [keyPageData, setKeyPageData] = useState(initialValues);
  const [keyPageError, setKeyError] = useState('');
  const [beginLoad] = useState(createNewestCheck);

  /** Returns whether there were new rows. */
  async function getKeyPage(text: string): Promise<boolean> {
    const isNewest = beginLoad('keyPages');
    const names = await workspaceApi.getKeyPageForFilters(text).catch((error: unknown) => {
      if (isNewest() && checQuerykNetworkError(error)) dispatch(wsQueryFail(error));
      return undefined;
    });
    if (!isNewest()) return false;
    if (!names?.length) {
      setKeyError(
        t(names ? 'workspace.filters.keyPage.error' : 'common.error.communicationMessage'),
      );
      return false;
    }
    setKeyPageData((rows) => {
      const ticked = rows.filter(({ isSelected }) => isSelected).map(({ Name }) => Name);
      return [...new Set([...ticked, ...names])].map((Name) => ({
        Name,
        isSelected: ticked.includes(Name),
      }));
    });
    return true;
  }

  return { keyPageData, setKeyPageData, keyPageError, setKeyError, getKeyPage };
}
