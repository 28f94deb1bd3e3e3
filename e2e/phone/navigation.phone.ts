import { Linking, Platform } from 'react-native';

import { journey } from './harness/journey';

journey(
  'the menu leads down and up, links keep the place in it and start the app, and the bottom bar can be changed',
  async ({ press, pressTwice, see, seeNo, openLink, until, leaveAndStart }) => {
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

    // Android brings all links to the web platform, also to pages that the app does not have.
    const page = '#news/file?keyfileversion=1';
    openLink(`https://web.example.com/web/index.html${page}`);
    const passedOn = `https://web.example.com/web/./index.html${page}`;
    await until(() => jest.mocked(Linking.openURL).mock.calls.flat().includes(passedOn));

    await press({ id: 'customize' });
    await press({ id: 'News' });
    await press({ id: 'Reports' });
    await press({ id: 'done' });
    await seeNo({ id: 'done' });
    await see({ id: 'tab-button-reports' });

    if (Platform.OS === 'ios') return;
    leaveAndStart('tavrin://priceprofile?symbol=PCA123');
    await see({ id: 'price-profile-summary' });
  },
);
