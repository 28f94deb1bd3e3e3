import 'react-native-gesture-handler';
import { registerRootComponent } from 'expo';

import { AppRoot } from '@/app/AppRoot';
import { startApp } from '@/app/startApp';
import { muteExpectedWarnings } from '@/navigation/muteExpectedWarnings';

muteExpectedWarnings();

// The device reads its storage while the first screen is being prepared. The root asks for the
// outcome, and tells the user of a failure.
startApp().catch(() => {});

registerRootComponent(AppRoot);
