import 'react-native-gesture-handler';
import { registerRootComponent } from 'expo';

import { AppRoot } from '@/app/AppRoot';
import { startApp } from '@/app/startApp';
import { muteExpectedWarnings } from '@/navigation/muteExpectedWarnings';

muteExpectedWarnings();

// Reads the storage while the first screen is being prepared. The root component waits for the
// result, and tells the user of a failure.
startApp().catch(() => {});

registerRootComponent(AppRoot);
