import { screen } from '@testing-library/react-native/pure';
import { WebView } from 'react-native-webview';

/** Sends a message in the name of a local page, which does not run here. */
export function post(id: string, event: object) {
  const page = screen.getByTestId(id, { includeHiddenElements: true }).findByType(WebView);
  const { source, onMessage } = page.props;
  const [, secret] = /const secret = "(.*?)"/.exec(source.html) ?? [];
  const data = JSON.stringify({ kind: 'text', text: JSON.stringify(event), secret });
  onMessage({ nativeEvent: { data } });
}
