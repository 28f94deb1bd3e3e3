import { renderHook } from '@testing-library/react-native';

import { NavigationService } from '@/hub/NavigationService';
import type { OpenOverlay } from '@/hub/overlays';

import { type OfferSheet, useOffers } from './useOffers';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('a price that was pressed just before the sheet of another one came is asked about after it', () => {
  let overlays: OpenOverlay[] = [];
  NavigationService.initOverlayRef({
    show() {},
    hide() {},
    updateParams() {},
    setFormsAside() {},
    returnForms() {},
    get activeOverlays() {
      return overlays;
    },
  });
  const asked: string[] = [];
  const openSheet = ({ name, onEnd }: OfferSheet) => {
    overlays = [{ id: name, showing: Symbol(name) } as unknown as OpenOverlay];
    asked.push(name);
    setTimeout(() => {
      overlays = [];
      onEnd();
    }, 2000);
  };

  const { press, offer } = renderHook(useOffers).result.current;
  const [dubai, gas] = [
    { symbol: 'PCX001', isAnchor: false },
    { symbol: 'GEG248', isAnchor: false },
  ];
  press({ ...dubai, name: 'Dubai' });
  jest.advanceTimersByTime(1000);
  press({ ...gas, name: 'Henry Hub' });
  offer(dubai, openSheet);
  jest.advanceTimersByTime(1000);
  offer(gas, openSheet);
  jest.advanceTimersByTime(3000);
  expect(asked).toEqual(['Dubai', 'Henry Hub']);
});
