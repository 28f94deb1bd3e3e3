import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { readAnswer } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

import { rationalesShape, symbolMetadataShape } from './shapes';
import type { SymbolRationale } from './types';

const getUrl = (path: string) => `${configService.getEnv().Tavrin}/search/v1${path}`;

/** A code may end in "_" and the kind of value that it stands for. */
const getStem = (code: string) => code.split('_', 1)[0] ?? '';

const bates = ['c', 'u', 'l', 'h', 'w', 'b', 'a', 'o', 'e', 'm'];

const symbolMetadataFields = [
  'Description',
  'Currency',
  'UOM',
  'Cargo Size',
  'Vessel Class',
  'Assessment Frequency',
  'Commodity',
  'Commodity Grade',
  'API Gravity',
  'Density',
  'Sulfur',
  'Originating Region',
  'Delivery Region',
  'Delivery Region Basis',
  'Contract Type',
  'Delivery Method',
  'Shipping Terms',
  'ModifiedDateTime',
  'Market Data Category',
  'DeltaPercent',
  'DeltaPrice',
];

/** Requests about single price symbols. Callers handle the failures. */
export const priceApi = {
  async getSymbol({ code, symbolMetadataFieldsAvail = false }: SymbolRequest) {
    const { data } = await apiClient.post(
      getUrl(`/symbol/${toSegment(getStem(code))}/symbolPricing`),
      { bates, ...(symbolMetadataFieldsAvail && { symbolMetadataFields }) },
      { isRepeatable: true },
    );
    return readAnswer(symbolMetadataShape, data);
  },

  /** The latest rationale, or null. */
  async getSymbolRationale(code: string): Promise<SymbolRationale | null> {
    const { data } = await apiClient.get(getUrl('/search/rationale'), {
      params: { Symbol: getStem(code), PageSize: 1, Page: 1 },
    });
    return readAnswer(rationalesShape, data).Items[0] ?? null;
  },
};

type SymbolRequest = {
  code: string;
  /** Asks for the fields that describe the symbol, too. */
  symbolMetadataFieldsAvail?: boolean;
};
