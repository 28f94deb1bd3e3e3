import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { useAskedRemoval } from '@/components/dialogs/useAskedRemoval';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { useIsUnsaved } from '@/hub/unsavedScreens';
import { askToLeave } from '@/services/askToLeave';

type ChartRoute<Params> = { key: string; params?: Params };

/** For the screen of a chart. Takes the events of its page, which tell of what no layout keeps. */
export function useChartWork() {
  const [isUnsaved, setIsUnsaved] = useState(false);
  useUnsavedWork(isUnsaved);
  return (event: { type: string; isUnsaved?: boolean }) => {
    if (event.type === 'onUnsavedWork') setIsUnsaved(Boolean(event.isUnsaved));
  };
}

/** The same for a chart on one of the tabs of a screen, which need not know of it. */
export function useChartTabWork() {
  useAskedRemoval(useIsUnsaved(useRoute()));
  return useChartWork();
}

/**
 * The params with which a chart is shown. Its screen can be opened again while it is there: with
 * other content, which takes the place of unsaved work only if the user agrees, or with none, and
 * then the chart stays.
 */
export function useChartParams<Params>(
  route: ChartRoute<Params>,
  getContentId: (params?: Params) => string | undefined,
) {
  const { params } = route;
  const isKept = useIsUnsaved(route);
  const [opened, setOpened] = useState({ params, shown: params });
  const id = getContentId(params);
  const isOther = id !== undefined && id !== getContentId(opened.shown);
  if (params !== opened.params) {
    setOpened({ params, shown: isOther && !isKept ? params : opened.shown });
  }

  const askIfKept = useEffectEvent(() => {
    if (isOther) askToLeave(() => setOpened({ params, shown: params }));
  });
  useEffect(() => askIfKept(), [params]);

  return opened.shown;
}
