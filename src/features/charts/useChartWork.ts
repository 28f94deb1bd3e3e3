import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { useAskedRemoval } from '@/hooks/useAskedRemoval';
import { setUnsaved, useIsUnsaved } from '@/hub/unsavedScreens';
import { askToLeave } from '@/services/askToLeave';

import type { HeldChart } from './chartingPageTypes';

type ChartRoute<Params> = { key: string; params?: Params };
type WorkEvent = { type: string; isUnsaved?: boolean; held?: HeldChart };

/**
 * For the screen of a chart. Takes the events of its page, which tell of what no layout keeps. It
 * counts at once, as a link may come before the next drawing.
 */
export function useChartWork({ key }: { key: string }) {
  const [chart] = useState({});
  return (event: WorkEvent) => {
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
 * content that the chart does not show, or no longer, which takes the place of unsaved work only if
 * the user agrees; or with none, and then the chart stays.
 */
export function useChartParams<Params>(
  route: ChartRoute<Params>,
  getContentId: (params?: Params) => string | undefined,
) {
  const { params } = route;
  const isKept = useIsUnsaved(route);
  const followWork = useChartWork(route);
  const [isChanged, setIsChanged] = useState(false);
  const [opened, setOpened] = useState({ params, shown: params, count: 0 });
  const id = getContentId(params);
  const isOther = id !== undefined && (isChanged || id !== getContentId(opened.shown));

  const open = () => {
    setIsChanged(false);
    setOpened(({ count }) => ({ params, shown: params, count: count + 1 }));
  };
  if (params !== opened.params) {
    if (isOther && !isKept) open();
    else setOpened({ ...opened, params });
  }

  const askIfKept = useEffectEvent(() => {
    if (isOther) askToLeave(open);
  });
  useEffect(() => askIfKept(), [params]);

  return {
    shown: opened.shown,
    /** How often it has been opened with other content. Each time needs a new chart. */
    count: opened.count,
    /** Takes the events of its page. */
    followWork(event: WorkEvent) {
      followWork(event);
      if (event.type === 'onUnsavedWork') setIsChanged(event.held?.isChanged ?? false);
    },
  };
}
