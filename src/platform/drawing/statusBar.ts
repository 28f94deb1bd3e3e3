export { setStatusBarHidden, setStatusBarStyle } from 'expo-status-bar';
