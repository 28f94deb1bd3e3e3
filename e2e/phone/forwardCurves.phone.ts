import { journey } from './harness/journey';
import { post as postAs } from './harness/post';

const post = (event: object) => postAs('forward-curve-chart', event);

journey(
  'a curve is dated, outlasts links, and one of its contracts is charted and left',
  async (phone) => {
    const { press, see, seeNo, openLink } = phone;
    openLink('tavrin://forwardCurvesCharting');
    await see({ id: 'forward-curve-chart' });
    post({ type: 'onChartReady' });

    post({ type: 'onSymbolSearch', symbol: 'FCPCA123' });
    await press('Chart specific assesment date');
    await press({ id: 'period-from' });
    await press({ label: 'calendar back' });
    await seeNo({ label: 'content is loading' });
    await press('Back');
    await press('APPLY');
    await seeNo('Select As of Date');

    const curveCode = `PCA123Z${(new Date().getFullYear() + 1) % 100}`;
    const openContract = () =>
      post({
        type: 'showTickerContext',
        data: { contractSymbol: { curveCode, description: 'December' } },
      });
    openContract();
    await press('Add to chart');
    await seeNo('December');
    openContract();
    await see('Remove from chart');
    await press('Cancel');
    await seeNo('December');

    // A link takes nothing away that is not saved.
    post({ type: 'onUnsavedWork', isUnsaved: true });
    openLink('tavrin://priceprofile?symbol=PCA123');
    await see({ id: 'price-profile-summary' });
    await press({ id: /^back-button/ }, -1);
    await seeNo({ id: 'price-profile-summary' });
    openLink('tavrin://landingpage?path=heards');
    await press({ id: 'btn-cancel-exit-app' });
    await seeNo({ id: 'btn-cancel-exit-app' });
    post({ type: 'onUnsavedWork', isUnsaved: false });

    await press({ id: /^forwardCurve\/contracts$/i });
    await see({ id: 'advanced-chart' });
    await see({ id: 'ac-watchlist-button-icon' });
    await press({ id: /^back-button/ }, -1);
    await see({ id: 'news-item' });
  },
);
