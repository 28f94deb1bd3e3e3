export {
  hideAsync as hideSplashScreen,
  preventAutoHideAsync as keepSplashScreen,
} from 'expo-splash-screen';
