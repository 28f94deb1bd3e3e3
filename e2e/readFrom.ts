/** What the service has at that path, as another device would get it. */
export async function readFrom(address: string, path: string) {
  const answer = await fetch(`${address}/identity/gettoken/token`, {
    method: 'POST',
    headers: { authorization: 'Basic x' },
    body: new URLSearchParams({
      grant_type: 'password',
      username: 'full@example.com',
      password: 'tavrin',
    }),
  });
  const { access_token } = (await answer.json()) as { access_token: string };
  const headers = { authorization: `Bearer ${access_token}` };
  return (await fetch(address + path, { headers })).text();
}
