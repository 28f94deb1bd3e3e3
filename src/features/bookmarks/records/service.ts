import { apiClient } from '@/services/http/apiClient';
import { getHeaders, getPreferencesUrl, readPreferences } from '@/services/userPreferences';
import { readAnswer, record, required, text } from '@/utils/shape';

import { type ItemRecord, itemRecordShape } from './itemRecords';

const receipt = record<{ id: string }>({ id: required(text) });

/** The user's records of one type. A write that is answered without an id was not stored. */
export const recordsApi = {
  async read(type: string): Promise<ItemRecord[]> {
    const { data } = await apiClient.get(getPreferencesUrl(type), getHeaders());
    return readPreferences(itemRecordShape, data);
  },

  /** Creates the record if it has no id yet; returns it with its id. */
  async write(type: string, written: ItemRecord): Promise<ItemRecord> {
    const { id, configKey, payload } = written;
    const { data } = await (id
      ? apiClient.patch(getPreferencesUrl(type, id), { payload }, getHeaders())
      : apiClient.post(getPreferencesUrl(type), { configKey, payload }, getHeaders()));
    return { ...written, id: readAnswer(receipt, data).id };
  },

  async remove(type: string, id: string): Promise<void> {
    const url = getPreferencesUrl(type, id);
    const { data, status } = await apiClient.delete(url, getHeaders());
    // Status 204 means that the record was already gone, and has no data.
    if (status !== 204) readAnswer(receipt, data);
  },
};
