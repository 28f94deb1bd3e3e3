import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';

import { usePriceProfile } from '../usePriceProfile';
import type { ProfileTabParams } from './profileParams';
import { Summary, type SummaryParams } from './summary/Summary';

type ProfileSummaryProps = {
  route: { params: ProfileTabParams & Pick<SummaryParams, 'handleLoadPriceProfile'> };
};

function SummaryTab({ route: { params } }: ProfileSummaryProps) {
  const { symbolMetadata, symbolRationale } = usePriceProfile(params.priceProfileId);
  return <Summary route={{ params: { ...params, symbolMetadata, symbolRationale } }} />;
}

/** The first tab of a profile, with the price as it stands now. */
export const ProfileSummary = SafeAreaViewHOC(SummaryTab);
