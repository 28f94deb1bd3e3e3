/** Signs a user in with the local service at an address, and returns the token for its calls. */
export async function getToken(address: string, username = 'full@example.com') {
  const answer = await fetch(`${address}/identity/gettoken/token`, {
    method: 'POST',
    headers: { authorization: 'Basic x' },
    body: new URLSearchParams({ grant_type: 'password', username, password: 'tavrin' }),
  });
  const { access_token } = (await answer.json()) as { access_token: string };
  return access_token;
}
