import {
  anything,
  boolean,
  dictionary,
  list,
  orElse,
  record,
  required,
  type Shape,
  text,
} from '@/utils/shape';

import type {
  WidgetContainer,
  WidgetData,
  WidgetTypeMenuItem,
  WorkspacePage,
  WorkspaceRecord,
  WorkspaceWidget,
} from './types';

const tabMembers = record<WorkspaceWidget>({
  id: required(text),
  title: orElse(text, ''),
  data: orElse(record<WidgetData>({ widgetId: orElse(text, ''), version: text }), { widgetId: '' }),
});

/** Widgets identify their tabs by `widgetId`, which some clients do not write. */
const tab: Shape<WorkspaceWidget> = {
  read(value) {
    const read = tabMembers.read(value);
    if (!read || read.data.widgetId === read.id) return read;
    return { ...read, data: { ...read.data, widgetId: read.id } };
  },
};

const container = record<WidgetContainer>({
  id: required(text),
  definitionName: orElse(text, ''),
  activeWidgetId: orElse(text, ''),
  widgets: list(tab),
  data: dictionary(anything),
});

const page = record<WorkspacePage>({
  id: required(text),
  name: orElse(text, ''),
  containers: list(container),
});

const payload = record<WorkspaceRecord['payload']>({
  activePageId: orElse(text, ''),
  isFavorite: orElse(boolean, false),
  pages: list(page),
});

const members = {
  id: required(text),
  type: text,
  configKey: orElse(record<{ name: string }>({ name: orElse(text, '') }), { name: '' }),
  createdAtUtc: text,
  updatedAtUtc: text,
  isPublic: boolean,
};

export const listedWorkspaceShape = record<WorkspaceRecord>({
  ...members,
  payload: orElse(payload, { activePageId: '', isFavorite: false, pages: [] }),
});

/**
 * The record is saved as a whole: if a missing payload counted as empty, all widgets would be lost.
 */
export const wholeWorkspaceShape = record<WorkspaceRecord>({
  ...members,
  payload: required(payload),
});

export const widgetTypeShape = record<WidgetTypeMenuItem>({
  code: required(text),
  title: required(text),
  isAuthorized: boolean,
  visibilityFeatureFlag: text,
});
