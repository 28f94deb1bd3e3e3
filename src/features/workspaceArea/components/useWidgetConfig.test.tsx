import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Text } from 'react-native';

import { UserPages } from '@/store/user/userPages';
import { giveRights } from '@/testing/giveRights';
import { renderComponent } from '@/testing/renderComponent';

import { useWidgetConfig } from './useWidgetConfig';

jest.mock('./getWidgetConfig', () => ({
  getWidgetConfig: () => ({ miniComponent: MockWidget }),
}));

const MockWidget = () => <Text>Content</Text>;

function Card({ kind }: { kind: string }) {
  const Widget = useWidgetConfig(kind).miniComponent as ComponentType | undefined;
  return Widget && <Widget />;
}

test.each([
  ['mktActHeards', 'news', false],
  ['mktActHeards', 'heards', true],
  ['mktActStructuredHeards', 'news', false],
  ['list', 'news', true],
] as const)('the card "%s" for a user of "%s" has its content: %s', (kind, right, hasContent) => {
  const { store } = renderComponent(<Card kind={kind} />);
  act(() => giveRights(store, UserPages[right]));
  expect(screen.queryByText('Content') !== null).toBe(hasContent);
  expect(screen.queryByText(/not part of your current subscription/) === null).toBe(hasContent);
});
