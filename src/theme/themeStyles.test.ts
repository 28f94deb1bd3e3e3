import { colors } from './colors';
import { themeStyles } from './themeStyles';

const styleCreator = () => ({
  card: { padding: 8, margin: 4 },
  card_$tablet: { padding: 16 },
  title: { fontSize: 14 },
});

const onPhone = { isPortrait: true, isTablet: false };
const onTablet = { isPortrait: true, isTablet: true };

test('on tablets an entry for them replaces the whole base entry', () => {
  expect(themeStyles(styleCreator, colors.dark, onPhone)).toEqual({
    card: { padding: 8, margin: 4 },
    title: { fontSize: 14 },
  });
  expect(themeStyles(styleCreator, colors.dark, onTablet)).toEqual({
    card: { padding: 16 },
    title: { fontSize: 14 },
  });
});

test('a creator runs once for each theme and device, however many components share it', () => {
  const creator = jest.fn((palette: typeof colors.dark) => ({ box: { color: palette.panel } }));
  const first = themeStyles(creator, colors.dark, onPhone);
  themeStyles(creator, colors.light, onPhone);

  expect(themeStyles(creator, colors.dark, { ...onPhone })).toBe(first);
  expect(creator).toHaveBeenCalledTimes(2);
});
