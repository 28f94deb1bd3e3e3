/** Opacity, transforms and drags run beside the app's code where the platform can do that. */
export const useNativeDriver = true;
