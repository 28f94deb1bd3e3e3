const load = () => jest.isolateModules(() => void require('./environmentsMap'));

test('a wrong pass phrase is named as the reason why the app cannot start', () => {
  const { EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE: right } = process.env;
  expect(load).not.toThrow();
  process.env.EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE = 'wrong';
  expect(load).toThrow('EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE does not open the table');
  process.env.EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE = right;
});
