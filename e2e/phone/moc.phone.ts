import { journey } from './harness/journey';

const order = {
  MarketMakerMnemonic: 'NORH',
  OrderType: 'Bid',
  OrderState: 'active',
  Market: 'EU BFOE',
  UpdateTime: '2026-03-05T16:01:00.000',
};
const beforeTheFirstTrade = {
  TradeData: [{ Strip: 'Apr 2026', MarketMakers: [{ MarketMaker: 'Norhaven', Data: [order] }] }],
};

journey(
  'the orders of a closing window stay without a connection, and another market is chosen',
  async (phone) => {
    const { control, press, see, openLink } = phone;
    openLink('tavrin://landingpage?path=moc');
    await see('Market Maker');
    await control('PUT', 'answers', [{ path: 'tradedata', drop: true }]);
    await phone.pull({ id: 'market-activity-item' });
    await see('You appear to be Offline');
    await press('Refresh');
    await see({ id: 'market-activity-item' });

    const answer = { path: 'tradedata\\?', times: 1, body: beforeTheFirstTrade };
    await control('PUT', 'answers', [answer]);
    await press({ id: 'moc/position' });
    await see('No Data Available');
    await press({ id: 'MOC-Filter-button-icon' });
    await see('Show Partials');
    await press({ id: 'filter-item-Filter-Market' });
    await press('ASIA Crude Partial');
    await press({ id: 'Done-btn' });
    await press({ id: 'Apply-btn' });
    await see('ASIA Crude Partial');
    await see('Click on a connecting line to see more details');
  },
);
