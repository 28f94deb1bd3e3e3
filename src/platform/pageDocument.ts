/** The page with a script that runs before all others. */
export function addScript(html: string, script: string): string {
  if (!script) return html;
  // The text "</script" inside the script would end it.
  const element = `<script>${script.replace(/<\/(script)/gi, '<\\/$1')}</script>`;
  const head = /<head[^>]*>|<html[^>]*>|<!doctype[^>]*>/i;
  const start =
    /<head[^>]*>/i.exec(html) ?? /<html[^>]*>/i.exec(html) ?? /<!doctype[^>]*>/i.exec(html);
  const position = start && head.test(html) ? start.index + start[0].length : 0;
  return html.slice(0, position) + element + html.slice(position);
}
