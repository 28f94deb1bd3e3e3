import { journey } from './harness/journey';

journey(
  'the menu leads down and up, a link keeps the place in it, and the bottom bar can be changed',
  async ({ press, pressTwice, see, seeNo, openLink }) => {
    await press({ id: 'tab-button-menu' });
    await pressTwice({ id: /^commodity-markets-menu-button/ }, { id: 'Oil-sub-menu-button' });
    await see({ id: 'Commodity Markets-heading' });
    await press({ id: 'Oil-sub-menu-button' });
    await see({ id: 'Oil-heading' });
    await press({ id: /^back-button/ });
    await see({ id: 'Commodity Markets-heading' });

    openLink('tavrin://priceprofile?symbol=PCA123');
    await see({ id: 'price-profile-summary' });
    await press({ id: /^back-button/ }, -1);
    await seeNo({ id: 'price-profile-summary' });
    await see({ id: 'Commodity Markets-heading' });
    await press({ id: /^back-button/ });

    await press({ id: 'customize' });
    await press({ id: 'News' });
    await press({ id: 'Reports' });
    await press({ id: 'done' });
    await seeNo({ id: 'done' });
    await see({ id: 'tab-button-reports' });
  },
);
