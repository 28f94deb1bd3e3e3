import type { AxiosRequestConfig } from 'axios';

import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { getCallEnd, toAbsent } from '@/services/http/callEnd';
import { changeRecord } from '@/services/http/changeRecord';
import { makeOnce } from '@/services/http/makeOnce';
import { forSave } from '@/services/http/timeToWrite';
import {
  getHeaders,
  getPreferencesUrl,
  getPublicPreferencesUrl,
  readPreferences,
} from '@/services/userPreferences';
import { list, readAnswer, record, required, text } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

import { hasWidgets, isTwinOf, setActivePageIdForPatch } from './records';
import { listedWorkspaceShape, wholeWorkspaceShape, widgetTypeShape } from './shapes';
import type { WidgetTypeMenuItem, WorkspaceBody, WorkspaceRecord } from './types';
import { widgetRequests } from './widgetRequests';

// Workspaces were once called dashboards.
const TYPE = 'dashboard';
const DEFAULT_FIELD_PARAMS = 'id,configkey,createdAtUtc,updatedAtUtc';

const getUrl = (isPublic: boolean) =>
  isPublic ? getPublicPreferencesUrl(TYPE) : getPreferencesUrl(TYPE);

const wholeAnswer = record<{ result: WorkspaceRecord }>({ result: required(wholeWorkspaceShape) });
const createdAnswer = record<{ id: string }>({ id: required(text) });
const menuAnswer = record<{ items: WidgetTypeMenuItem[] }>({
  items: required(list(widgetTypeShape)),
});

/** The names of new workspaces that may exist, although the answer to their creation was lost. */
const unanswered = new Set<string>();

/** Requests for workspaces and their widgets. Callers handle the failures. */
export const workspaceApi = {
  /** The first 200, without their containers. */
  async fetchPartialWorkspaces(
    isPublic = false,
    config?: AxiosRequestConfig,
  ): Promise<WorkspaceRecord[]> {
    const query = `page=1&pageSize=200&field=${DEFAULT_FIELD_PARAMS}&payloadTransform=dashboardPageMetadata`;
    const { data } = await apiClient.get(`${getUrl(isPublic)}?${query}`, {
      ...getHeaders(),
      ...config,
    });
    return readPreferences(listedWorkspaceShape, data);
  },

  async fetchWorkspaceById(
    id: string,
    isPublic = false,
    config?: AxiosRequestConfig,
  ): Promise<WorkspaceRecord> {
    const { data } = await apiClient.get(`${getUrl(isPublic)}/${toSegment(id)}`, {
      ...getHeaders(),
      ...config,
    });
    return readAnswer(wholeAnswer, data).result;
  },

  /**
   * Returns the id of the new workspace. It may be there already, from an attempt whose answer was
   * lost; what the user has changed since then is written into it.
   */
  async createNewWorkspace(body: WorkspaceBody): Promise<string> {
    const { name } = body.configKey;
    try {
      const id = await makeOnce({
        mayExist: unanswered.has(name),
        async find() {
          const twin = (await workspaceApi.fetchPartialWorkspaces(false, forSave)).find(
            isTwinOf(body),
          );
          if (twin && hasWidgets(body)) await workspaceApi.patchWorkspaceObject(twin.id, body);
          return twin?.id;
        },
        async make() {
          const { data } = await apiClient.post(getPreferencesUrl(TYPE), body, getHeaders());
          return readAnswer(createdAnswer, data).id;
        },
      });
      unanswered.delete(name);
      return id;
    } catch (error) {
      if (getCallEnd(error) === 'lost') unanswered.add(name);
      throw error;
    }
  },

  /** `change` gets the workspace as the service has it now, and returns what is to be saved. */
  changeWorkspace: (
    id: string,
    change: (latest: WorkspaceRecord) => WorkspaceRecord,
  ): Promise<WorkspaceRecord> =>
    changeRecord({
      id,
      read: () => workspaceApi.fetchWorkspaceById(id, false, forSave).catch(toAbsent),
      change: (latest) => ({ ...latest, ...setActivePageIdForPatch(change(latest)) }),
      write: (changed) => workspaceApi.patchWorkspaceObject(id, setActivePageIdForPatch(changed)),
    }),

  renameWorkspace: (id: string, name: string, shown?: WorkspaceRecord): Promise<WorkspaceRecord> =>
    changeRecord({
      id,
      shown,
      read: () => workspaceApi.fetchWorkspaceById(id, false, forSave).catch(toAbsent),
      change: (latest) => ({ ...latest, configKey: { ...latest.configKey, name } }),
      write: () => workspaceApi.patchWorkspaceObject(id, { configKey: { name } }),
    }),

  /** Each given member replaces the stored one as a whole. */
  async patchWorkspaceObject(id: string, body: Partial<WorkspaceBody>): Promise<void> {
    await apiClient.patch(getPreferencesUrl(TYPE, id), body, getHeaders());
  },

  async deleteWorkspace(id: string): Promise<void> {
    await apiClient.delete(getPreferencesUrl(TYPE, id), getHeaders());
  },

  /** The menu of widgets that can be added. */
  async fetchWorkspaceWidgetTypes(): Promise<WidgetTypeMenuItem[]> {
    const { TavrinMenu, menuAppKey } = configService.getEnv();
    const { data } = await apiClient.get(
      `${TavrinMenu}/menu-svc/v2/menu?type=action&route=%23tavrin/workspace&appType=mobile`,
      { headers: { appkey: menuAppKey, 'Cache-Control': 'no-cache', 'Accept-Language': 'EN' } },
    );
    return readAnswer(menuAnswer, data).items;
  },

  ...widgetRequests,
};
