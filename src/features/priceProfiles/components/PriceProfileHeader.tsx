import { useSelector } from 'react-redux';

import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import { ScreenHeader, type ScreenHeaderProps } from '@/components/screen/ScreenHeader';
import { createPriceProfileSelectors, type PriceProfilesRoot } from '@/features/prices/selectors';

import type { PriceProfileParams } from './profileParams';

type ProfileInput = { params: PriceProfileParams };

/**
 * The name of the price from its profile. Read here and not set as a param of the screen, which
 * would redraw the whole stack.
 */
function useTitle({ id, description }: PriceProfileParams) {
  const { getItemById } = createPriceProfileSelectors(id);
  const name = useSelector(
    (state: PriceProfilesRoot) => getItemById(state).symbolMetadata?.Description,
  );
  return name || description || 'Price profile';
}

/** The title alone, for the navigator's own header. */
export const PriceProfileTitle = ({ params }: ProfileInput) => (
  <CustomHeaderTitle title={useTitle(params)} />
);

/** The header that moves with the profile. */
export const PriceProfileHeader = ({
  params,
  ...sides
}: ProfileInput & Pick<ScreenHeaderProps, 'headerLeft' | 'headerRight'>) => (
  <ScreenHeader isPriceProfile {...sides} headerTitle={useTitle(params)} />
);
