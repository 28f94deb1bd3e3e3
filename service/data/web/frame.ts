export const escapeHtml = (text: string) =>
  text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const style = `
  :root { font: 16px/1.5 Inter, Helvetica, Arial, sans-serif; color: #333d49; background: #fff }
  body { max-width: 680px; margin: 0 auto; padding: 8px 20px 96px }
  h1, h2 { color: #10161d; line-height: 1.25 }
  h1 { font-size: 22px }
  h2 { margin: 28px 0 8px; font-size: 17px }
  a { color: #0a62c2 }
  dd { margin: 0 0 8px; font-size: 13px; overflow-wrap: anywhere }
  .row, .mbl-list-row { display: flex; gap: 16px; padding: 12px 0; border-bottom: 1px solid #e1e6eb }
  .row > :first-child, .mbl-list-report-name { flex: 1 }
  #consent { position: fixed; inset: auto 0 0; display: flex; gap: 16px; align-items: center;
    justify-content: center; padding: 12px 20px; font-size: 14px; background: #e9eef3 }
  button { padding: 10px 16px; border: 0; border-radius: 4px; font: inherit; color: #fff; background: #0a62c2 }`;

const consent = `<aside id="consent">This site uses cookies.
  <button id="onetrust-accept-btn-handler" onclick="this.parentNode.remove()">Accept</button>
</aside>
<script>
  if (document.cookie.includes('OptanonAlertBoxClosed=')) document.getElementById('consent').remove();
</script>`;

/** A page of the web platform around its content, which is HTML. */
export const framePage = (title: string, content: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escapeHtml(title)}</title>
<style>${style}</style>
<main>
<h1>${escapeHtml(title)}</h1>
${content}
</main>
${consent}
`;
