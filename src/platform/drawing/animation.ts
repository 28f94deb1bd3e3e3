/** Whether opacity, transforms and drags are animated outside the app's JavaScript thread. */
export const useNativeDriver = true;
