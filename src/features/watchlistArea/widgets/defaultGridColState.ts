import type { GridColumnDef } from '@/components/grid/gridPageTypes';
import { tName } from '@/i18n/t';

const column = (
  headerName: string,
  field: string,
  { width = 100, ...rest }: Partial<GridColumnDef> = {},
): GridColumnDef => ({
  headerName,
  field,
  resizable: true,
  lockPinned: true,
  sort: null,
  width,
  minWidth: width,
  flex: width / 100,
  hide: true,
  ...rest,
});

const shown = { hide: false };
const amount = { type: 'rightAligned' };

const phoneFits: Record<string, Partial<GridColumnDef>> = {
  Description: { width: 116, minWidth: 110 },
  Symbol: { width: 90, minWidth: 90 },
  Price: { width: 80, minWidth: 80, pinned: 'left' },
  // At the right, where it is whole when the table is scrolled to its end.
  CurrencyAndUOM: { width: 104, minWidth: 104, type: 'rightAligned' },
};

/**
 * At its full width the description alone would fill a phone, with no price visible. The price stays
 * there, too, while the others are scrolled, so that each unit stands beside it.
 */
export function fitToPhone(definition: GridColumnDef): GridColumnDef {
  const fit = phoneFits[definition.field ?? ''];
  return fit ? { ...definition, ...fit, isTight: true } : definition;
}

/**
 * The columns of a watchlist widget. Their titles are saved with the workspace, for all clients.
 */
export const defaultGridColState: readonly GridColumnDef[] = [
  // On an upright tablet its full width would leave the units no room.
  column('Description', 'Description', {
    ...shown,
    width: 300,
    minWidth: 160,
    namesRows: true,
    noteField: 'OtherDay',
  }),
  column('Symbol', 'Symbol', shown),
  column('Price', 'Price', { ...shown, ...amount, pinned: null }),
  column('Change', 'DeltaPrice', { ...shown, ...amount, pinned: null }),
  column('UOM/CCY', 'CurrencyAndUOM', shown),
  column('Volume', 'Volume'),
  column('Currency', 'Currency', { sort: true }),
  column('Assessment Frequency Code', 'Assessment_Frequency'),
  column('Assessed Date', 'AssessmentDate'),
  column('Bates', 'Bate_Code'),
  column('Commodity', 'Commodity'),
  column('Commodity Grade', 'Commodity_Grade'),
  column('Contract Type', 'Contract_Type'),
  column('Delivery Method', 'Delivery_Method'),
  column('Delivery Region Basis', 'Delivery_Region_Basis'),
  column('Geography', 'Geography', { width: 200 }),
  column('Market Data Category', 'Market_Data_Category'),
  column('Quotation Style', 'Quotation_Style'),
  column('Timestamp', 'Timestamp'),
  column('Published Date', 'ModifiedDateTime'),
  column('High', 'High', amount),
  column('Low', 'Low', amount),
];

/** The column with its title in the user's language, to be drawn but not saved. */
export const withOwnTitle = (definition: GridColumnDef): GridColumnDef => ({
  ...definition,
  headerName: tName(definition.headerName),
});
