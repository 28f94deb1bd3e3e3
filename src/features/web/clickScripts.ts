import {
  CHANGE_PASSWORD_CLICK,
  COOKIE_ACCEPTED_MESSAGE,
  FILE_LINK_CLICK,
  keyFileFormats,
  REPORT_ALERT,
  SAVE_PROFILE_MESSAGE,
} from './messages';

const post =
  'const post = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message));';

/** Tells the app when the page's consent banner is accepted. */
export const JS_INJ_HANDLE_ACCEPT_COOKIE = `document.addEventListener('click', ({ target }) => {
  ${post}
  if (target.id === 'onetrust-accept-btn-handler') post({ type: '${COOKIE_ACCEPTED_MESSAGE}' });
});`;

/** Intercepts the page's clicks for which the app has screens of its own. */
export const JS_INJ_HANDLE_FILE_LINK = `document.addEventListener('click', (event) => {
  ${post}
  const take = (message) => {
    event.stopPropagation();
    event.preventDefault();
    post(message);
  };

  const readRow = (target) => {
    const row = target.closest('.mbl-list-row');
    if (!row || target.closest('.mbl-list-alert')) return undefined;
    const report = row.querySelector('.mbl-list-report-name > a');
    const kind = row.querySelector('.download-text-item');
    if (!report || !kind || !report.href.includes('#tavrin/previewDocument?id=')) return undefined;
    const [, reportId, ...more] = report.hash.split('id=');
    if (more.length > 0) return undefined;
    return { name: report.text, reportId, mimeType: kind.textContent.toLowerCase() };
  };

  const readAddress = ({ href }) => {
    const version = /keyfileversion=([^&]+)&/.exec(href);
    const format = /KeyFileFormat=([^&]+)&/.exec(href);
    return version && format && { keyFileVersion: version[1], keyFileFormat: format[1] };
  };
  const readValue = (link) => {
    const parts = link?.getAttribute('data-value')?.split(';');
    if (parts?.length !== 2) return undefined;
    const named = [...document.querySelectorAll('[href]')].find((element) =>
      element.getAttribute('href').includes(parts[0].toLowerCase()));
    return { keyFileVersion: parts[0], keyFileFormat: parts[1], name: named?.textContent };
  };
  const readDownload = (link) => {
    const kind = /^viewfile(PDF|XLSX?)$/.exec(link.getAttribute('data-actiontype'));
    return kind && readValue(document.querySelector('a[data-actiontype="download' + kind[1] + '"]'));
  };

  const { target } = event;
  const link = target.tagName === 'A' ? target : undefined;
  if (link?.text === 'Change Password') return take({ type: '${CHANGE_PASSWORD_CLICK}' });
  if (['Save', 'Salvar', 'Guardar', '保存', '储蓄'].includes(link?.text.trim())) {
    return post({ type: '${SAVE_PROFILE_MESSAGE}' });
  }
  if (link?.href.includes('#tavrin/alerts/create?reportname')) {
    return take({ type: '${REPORT_ALERT}', href: link.hash });
  }

  const report = readRow(target);
  if (report) take({ type: '${FILE_LINK_CLICK}', payload: report });

  const file = link && (readAddress(link) || readValue(link) || readDownload(link));
  if (file && ${JSON.stringify(keyFileFormats)}.includes(file.keyFileFormat)) {
    take({ type: '${FILE_LINK_CLICK}', payload: { ...file, name: file.name || link.text } });
  }
}, true);`;
