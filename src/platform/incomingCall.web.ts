// Browsers can't ring.

export const ring = async (_id: number, _title: string, _body: string, _dueAt: number) => false;
export async function disarmCalls() {}
