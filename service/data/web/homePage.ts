import type { Report } from '../reports/createReports';
import { escapeHtml, framePage } from './frame';

const writeReportRow = ({ item: { Id, ReportName } }: Report) => `<div class="mbl-list-row">
  <span class="mbl-list-report-name"><a href="#tavrin/previewDocument?id=${Id}">${escapeHtml(ReportName)}</a></span>
  <span class="download-text-item">PDF</span>
  <span class="mbl-list-alert"><a href="#tavrin/alerts/create?reportname=${encodeURIComponent(ReportName)}">Alert</a></span>
</div>`;

/** A row with the three kinds of links to files that the platform uses. */
const writeFileRow = ({ item: { Id, ReportName } }: Report) => `<div class="row">
  <a href="#tavrin/document?keyfileversion=${Id}&KeyFileFormat=3&">${escapeHtml(ReportName)}</a>
  <a href="#view" data-actiontype="viewfilePDF">View</a>
  <a href="#download" data-actiontype="downloadPDF" data-value="${Id};3">Download</a>
</div>`;

/** Shows what the app has stored for the page; long values, such as tokens, are cut. */
const session = `<dl id="session"></dl>
<script>
  const stored = Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index));
  const values = [...stored.map((key) => [key, localStorage.getItem(key)]), ['Cookies', document.cookie]];
  for (const [name, value] of values) {
    document.getElementById('session').append(
      Object.assign(document.createElement('dt'), { textContent: name }),
      Object.assign(document.createElement('dd'), { textContent: value.slice(0, 64) || '(empty)' }),
    );
  }
</script>`;

/**
 * Represents every page of the web platform, with each kind of link that the app handles itself.
 */
export const writeHomePage = (reports: readonly Report[]) =>
  framePage(
    'Tavrin web platform',
    `<p>This page is made for the web platform. The development service does not hold it.</p>
<h2>Latest reports</h2>
${reports.slice(1, 5).map(writeReportRow).join('\n')}
<h2>Files</h2>
${reports.slice(0, 1).map(writeFileRow).join('\n')}
<h2>Account</h2>
<div class="row"><a href="#password">Change Password</a><a href="#save">Save</a></div>
<h2>This session</h2>
${session}`,
  );
