import { execFileSync } from 'node:child_process';
import { join } from 'node:path';

/**
 * What a program's function returns on a device in that time zone. The zone of a running program is
 * fixed, so this starts one of its own; paths in it begin at the project's folder.
 */
export function runInZone(TZ: string, body: string): unknown {
  const program = `console.log(JSON.stringify((() => { ${body} })()))`;
  const output = execFileSync(process.execPath, ['--import', 'tsx', '--eval', program], {
    cwd: join(__dirname, '../..'),
    env: { ...process.env, TZ },
    encoding: 'utf8',
  });
  return JSON.parse(output);
}
