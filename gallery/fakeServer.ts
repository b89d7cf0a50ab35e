/** Answers the calls of an exhibit: for each method and path what the reply's `data` is, or an error. */
export function fakeServer(answers: Record<string, (body: unknown) => unknown>) {
  const network = window.fetch;
  window.fetch = async (input, init) => {
    const { pathname } = new URL(String(input), location.href);
    if (!pathname.startsWith('/api/')) return network(input, init);
    const answer = answers[`${init?.method ?? 'GET'} ${pathname.slice('/api'.length)}`];
    if (!answer) return Response.json({ code: 404, msg: '没有这个' }, { status: 404 });
    await new Promise((resolve) => setTimeout(resolve, 200));
    const data = answer(init?.body && JSON.parse(String(init.body)));
    return data instanceof Response ? data : Response.json({ code: 0, msg: '', data });
  };
}
