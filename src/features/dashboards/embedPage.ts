import { configService } from '@/config/configService';
import { getWebOrigin } from '@/platform/pages/webAddress';

import type { EmbedConfiguration } from './service';

/**
 * The message of the page; it fails if the library could not be loaded or had a wrong hash. The token
 * of a report that stays open ends after an hour or so.
 */
export type EmbedResult = 'shown' | 'failed' | 'tokenExpired';

const HASH = /^sha(256|384|512)-[A-Za-z\d+/]+={0,2}$/;

/**
 * The page that embeds a report. The client library gets the report's token, so it only runs if its
 * hash is the expected one.
 */
export function getTemplate(configuration: EmbedConfiguration) {
  const address = configService.get('powerbi_client_url');
  const integrity = configService.get('powerbi_client_integrity');
  // A browser ignores a hash that it cannot read.
  if (!getWebOrigin(address) || !HASH.test(integrity)) {
    throw new Error('The client library cannot be checked');
  }
  const json = JSON.stringify(configuration).replaceAll('<', '\\u003c');

  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=0.5, maximum-scale=2, user-scalable=1">
<script src="${address.replaceAll('"', '%22')}" integrity="${integrity}" crossorigin="anonymous"></script>
<style>
html, body, #reportContainer { width: 100%; height: 100%; margin: 0; -webkit-overflow-scrolling: touch }
iframe { display: block; border: 0 }
</style>
</head>
<body>
<div id="reportContainer"></div>
<script>
if (window.powerbi) {
  const report = powerbi.embed(document.getElementById('reportContainer'), ${json});
  report.iframe.title = 'Report';
  report.iframe.addEventListener('load', () => appBridge.post(JSON.stringify('shown')));
  report.on('error', ({ detail }) => {
    if (detail.message === 'TokenExpired') appBridge.post(JSON.stringify('tokenExpired'));
  });
} else {
  appBridge.post(JSON.stringify('failed'));
}
</script>
</body>
</html>`;
}
