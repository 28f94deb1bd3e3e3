import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { searchApi } from '@/records/search/service';

import { type LinkHandler, MissingContent } from './LinkHandler';
import { closeFront, openOverDashboard } from './overDashboard';
import { readSymbol } from './safeIds';

export class PriceProfileLinkHandler implements LinkHandler {
  readonly id = 'price-profile-handler';

  private readonly symbol: string | null;

  constructor(
    text: string,
    private readonly location = '',
    private readonly locationName = '',
  ) {
    this.symbol = readSymbol(text);
  }

  handle = async () => {
    if (!this.symbol) throw new MissingContent();
    closeFront();
    openOverDashboard(MAIN_ROUTES.PriceProfile, {
      id: this.symbol,
      location: this.location || 'share',
      locationName: this.locationName,
    });
  };

  handleInAppPreview = async () => {
    if (!this.symbol) return;
    const { Items } = await searchApi.getSymbols({
      searchText: `Code IN (${this.symbol})`,
      page: 1,
      pageSize: 1,
      appendAstericks: false,
    });
    const [itemData] = Items;
    if (itemData && Items.length === 1) {
      NavigationService.getPushNotificationManager()?.show({ itemType: 'prices', itemData });
    }
  };
}
