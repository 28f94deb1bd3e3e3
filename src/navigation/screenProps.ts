import type { NavigationProp, ParamListBase, RouteProp } from '@react-navigation/native';

/** What navigators give to a screen. What its params hold, only the screen and its callers know. */
export type ScreenProps = {
  route: RouteProp<ParamListBase>;
  navigation: NavigationProp<ParamListBase>;
};
