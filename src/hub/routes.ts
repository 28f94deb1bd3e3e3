import type { RouteProp } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

/**
 * What each route is opened with: `undefined` for nothing, `Params | undefined` when it also opens
 * without. Every screen adds its line in its own file:
 *
 *     declare module '@/hub/routes' {
 *       interface RouteParams {
 *         [MAIN_ROUTES.PriceProfile]: PriceProfileParams;
 *       }
 *     }
 *
 * A stack inside a sheet cannot be reached from outside, and keeps a list of its own.
 */
export interface RouteParams {}

export type RouteName = keyof RouteParams;

/** The routes that open without params. */
export type PlainRoute = {
  [Name in RouteName]: undefined extends RouteParams[Name] ? Name : never;
}[RouteName];

/** The same list in the form that React Navigation's types take. */
export type RouteList = { [Name in RouteName]: RouteParams[Name] };

declare global {
  namespace ReactNavigation {
    /** Makes `useNavigation()` know the routes. */
    interface RootParamList extends RouteParams {}
  }
}

/** A route with its params, as `navigate` takes them. */
export type RouteTarget<Name extends RouteName = RouteName> = [Name] extends [PlainRoute]
  ? [name: Name, params?: RouteParams[Name]]
  : Name extends PlainRoute
    ? [name: Name, params?: RouteParams[Name]]
    : [name: Name, params: RouteParams[Name]];

/** A target that is opened later: `navigate(...target)`. */
export const routeTo = <Name extends RouteName>(...target: RouteTarget<Name>) =>
  target as RouteTarget;

/** Params of a navigator, with which a caller may ask for one of the screens inside it. */
export type InnerScreen<Name extends RouteName> =
  | { screen?: undefined; params?: undefined }
  | (Name extends unknown
      ? undefined extends RouteParams[Name]
        ? { screen: Name; params?: RouteParams[Name] }
        : { screen: Name; params: RouteParams[Name] }
      : never);

/** Whatever opens screens: the navigation service, or a widget's own navigator in its place. */
export type LocalNavigation = {
  navigate: <Name extends RouteName>(...target: RouteTarget<Name>) => void;
};

/** A screen's navigator. A tab, too, can push: onto the stack around it. */
export type ScreenNavigation<Name extends RouteName = RouteName> = StackNavigationProp<
  RouteList,
  Name
>;

/** What a navigator gives to the screen of a route. */
export type ScreenProps<Name extends RouteName> = {
  route: RouteProp<RouteList, Name>;
  navigation: ScreenNavigation<Name>;
};
