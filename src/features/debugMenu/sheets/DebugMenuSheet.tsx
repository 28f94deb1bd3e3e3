import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';

import {
  BottomSheet,
  type BottomSheetHandle,
  type BottomSheetProps,
} from '@/components/sheets/BottomSheet';
import { configService } from '@/config/configService';
import type { Environment } from '@/config/environment';
import type { Overlays } from '@/hub/names';
import { debugCleanStore } from '@/store/debugCleanStore';
import { ForceThemeContext } from '@/theme/ForceThemeContext';
import { metrics } from '@/theme/metrics';

import { CustomValueInput } from './CustomValueInput';
import { DebugMenuSection } from './DebugMenuSection';
import { EnvironmentItem } from './EnvironmentItem';
import { FeatureFlagToggle } from './FeatureFlagToggle';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.EnvSwitch]: undefined;
  }
}

/**
 * For testers: switches features and the environment while the app runs. Public builds never open
 * it.
 */
export function DebugMenuSheet(overlay: BottomSheetProps) {
  const dispatch = useDispatch();
  const sheet = useRef<BottomSheetHandle>(null);

  const switchEnvironment = async ({ name }: Environment) => {
    await sheet.current?.dismiss();
    // The user's data from the old environment must not reach the new one.
    dispatch(debugCleanStore());
    await configService.setEnv(name);
  };

  return (
    <ForceThemeContext value="dark">
      <BottomSheet {...overlay} ref={sheet} theme="dark" title="Debug menu" withCloseButton>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <DebugMenuSection title="BFF API usage">
            <View style={styles.flags}>
              {configService.featureFlags.getSupportedKeys().map((key) => (
                <FeatureFlagToggle key={key} id={key} />
              ))}
            </View>
          </DebugMenuSection>
          <DebugMenuSection title="Custom values">
            <CustomValueInput
              defaultValue={configService.getSessionTimeoutMs()}
              id="session-timeout-msec"
              inputMode="numeric"
              placeholder="Session timeout time (ms)"
              type="integer"
            />
          </DebugMenuSection>
          <DebugMenuSection title="Active environment">
            {configService.getAllEnvs().map((item) => (
              <EnvironmentItem key={item.name} item={item} onPress={switchEnvironment} />
            ))}
          </DebugMenuSection>
        </ScrollView>
      </BottomSheet>
    </ForceThemeContext>
  );
}

const styles = StyleSheet.create({
  content: { padding: 2 * metrics.gridStep },
  flags: { flexDirection: 'row', flexWrap: 'wrap', gap: 1.5 * metrics.gridStep },
});
