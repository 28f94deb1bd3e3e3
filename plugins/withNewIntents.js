const { CodeGenerator, withMainActivity } = require('expo/config-plugins');

const IMPORTS = `
import android.content.Intent
import expo.modules.notifications.service.NotificationsService
import expo.modules.notifications.service.delegates.ExpoNotificationLifecycleListener
`;

const TAKE_IN = `
  override fun onNewIntent(intent: Intent) {
    // React Native hears of no intent while it starts, but reads that of its activity afterwards.
    setIntent(intent)
    // Nor does the package for pushes. So it gets a tapped one from here, and only once.
    ExpoNotificationLifecycleListener().onNewIntent(intent)
    intent.removeExtra(NotificationsService.GOOGLE_MESSAGE_ID_KEY)
    super.onNewIntent(intent)
  }
`;

const BEGIN_ANEW = `
    // An activity that comes back has the intent that once started it, and would open that again.
    val isFromRecents = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecents) setIntent(Intent(Intent.ACTION_MAIN))
`;

const ON_CREATE = /override fun onCreate\(savedInstanceState: Bundle\?\) \{/;

/** Each with its place: how many lines after which one. */
const ADDITIONS = [
  { tag: 'intent-imports', code: IMPORTS, anchor: /import android\.os\.Bundle/, offset: 1 },
  { tag: 'new-intent', code: TAKE_IN, anchor: ON_CREATE, offset: 0 },
  { tag: 'old-intent', code: BEGIN_ANEW, anchor: ON_CREATE, offset: 1 },
];

/**
 * Once Android has ended the app in the background, a link or a tapped push opens what it leads to,
 * and a return to the app opens nothing.
 */
module.exports = (config) =>
  withMainActivity(config, (given) => {
    for (const { code, ...place } of ADDITIONS) {
      given.modResults.contents = CodeGenerator.mergeContents({
        src: given.modResults.contents,
        newSrc: code.slice(1, -1),
        comment: '//',
        ...place,
      }).contents;
    }
    return given;
  });
