import { KeywordFilterItem } from '@/components/filters/items/KeywordFilterItem';

import { getWellIdentifier } from '../slice';

const TITLE = 'UWI/API';

type WellIdentifierFilterProps = { custom: unknown; setCustom: (custom: unknown) => void };

/** The row of the filter sheet for the name of a well. */
export function WellIdentifierFilter({ custom, setCustom }: WellIdentifierFilterProps) {
  return (
    <KeywordFilterItem
      onChange={(wellIdentifier) => setCustom({ wellIdentifier })}
      placeHolder={TITLE}
      testId={`filter-item-${TITLE}`}
      title={TITLE}
      value={getWellIdentifier(custom)}
    />
  );
}
