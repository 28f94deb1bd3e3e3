import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { renderComponent } from '@/testing/renderComponent';

import { guardScreen } from './guardScreen';

const Stack = createStackNavigator();

const First = () => <Text>First</Text>;

function Broken(): never {
  throw new TypeError('no such member');
}

test('a screen that loses its own header with a fault is given a way back', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  renderComponent(
    <NavigationContainer initialState={{ routes: [{ name: 'first' }, { name: 'broken' }] }}>
      <Stack.Navigator
        screenLayout={guardScreen}
        screenOptions={{ headerShown: false, animation: 'none' }}
      >
        <Stack.Screen component={First} name="first" />
        <Stack.Screen component={Broken} name="broken" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getByText('Communication Error')).toBeTruthy();

  fireEvent.press(screen.getByRole('button', { name: 'back' }));

  expect(await screen.findByText('First')).toBeTruthy();
});
