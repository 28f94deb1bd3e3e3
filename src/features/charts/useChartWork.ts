import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { useAskedRemoval } from '@/hooks/useAskedRemoval';
import { setUnsaved, useIsUnsaved } from '@/hub/unsavedScreens';
import { askToLeave } from '@/services/askToLeave';

type ChartRoute<Params> = { key: string; params?: Params };

/**
 * For the screen of a chart. Takes the events of its page, which tell of what no layout keeps. It
 * counts at once, as a link may come before the next drawing.
 */
export function useChartWork({ key }: { key: string }) {
  const [chart] = useState({});
  return (event: { type: string; isUnsaved?: boolean }) => {
    if (event.type === 'onUnsavedWork') setUnsaved(chart, event.isUnsaved ? key : undefined);
  };
}

/** The same for a chart on one of the tabs of a screen, which need not know of it. */
export function useChartTabWork() {
  const route = useRoute();
  useAskedRemoval(useIsUnsaved(route));
  return useChartWork(route);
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
