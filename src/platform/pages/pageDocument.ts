/** The page with a script that runs before all others. */
export function addScript(html: string, script: string): string {
  if (!script) return html;
  // "</script" inside the script would end its element.
  const element = `<script>${script.replace(/<\/script/gi, '<\\/script')}</script>`;
  const start = /<head[^>]*>/i.exec(html) ?? /^\s*<!doctype[^>]*>(\s*<html[^>]*>)?/i.exec(html);
  const position = start ? start.index + start[0].length : 0;
  return html.slice(0, position) + element + html.slice(position);
}
