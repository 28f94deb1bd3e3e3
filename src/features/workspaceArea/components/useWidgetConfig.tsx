import { useSelector } from 'react-redux';

import { Locked } from '@/components/feedback/Locked';
import type { WidgetKeys } from '@/features/workspace/widgetKinds';
import type { WidgetConfig } from '@/features/workspace/widgetProps';
import { MAIN_ROUTES } from '@/hub/names';
import { mayOpen } from '@/store/menu/mayOpen';
import { getUserFlags } from '@/store/user/selectors';
import { getOwn } from '@/utils/getOwn';

import { getWidgetConfig } from './getWidgetConfig';

/** The kinds that show what only those may read who have the right to its page. */
const pages: Partial<Record<WidgetKeys, string>> = {
  mktActHeards: MAIN_ROUTES.Heards,
  mktActStructuredHeards: MAIN_ROUTES.Heards,
};

const locked: Partial<WidgetConfig> = { component: Locked, miniComponent: Locked };

/** The components of a kind of widget. A workspace can come from somebody who may read more. */
export function useWidgetConfig(kind: string): Partial<WidgetConfig> {
  const flags = useSelector(getUserFlags);
  return mayOpen(getOwn(pages, kind) ?? '', flags) ? getWidgetConfig(kind) : locked;
}
