/** The same reply, but reading it fails beyond so many bytes: its sender doesn't decide what memory it takes. */
export function limited(reply: Response, mostBytes: number): Response {
  let size = 0;
  const count = new TransformStream<Uint8Array, Uint8Array>({
    transform(piece, controller) {
      size += piece.length;
      if (size > mostBytes) throw new Error(`A service answered with more than ${mostBytes} bytes`);
      controller.enqueue(piece);
    },
  });
  return new Response(reply.body?.pipeThrough(count), reply);
}
