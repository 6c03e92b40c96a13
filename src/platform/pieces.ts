/** Reads what a server answers, and tells of each piece of it that arrives. */
export async function readPieces({ body, headers }: Response, onPiece: () => void): Promise<Blob> {
  const pieces: BlobPart[] = [];
  const reader = body?.getReader();
  for (let piece = await reader?.read(); piece?.value; piece = await reader?.read()) {
    pieces.push(piece.value);
    onPiece();
  }
  return new Blob(pieces, { type: headers.get('content-type') ?? '' });
}
