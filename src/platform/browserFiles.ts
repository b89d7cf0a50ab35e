import { duringErrand } from '../core/errand';

export interface FileWish {
  /** The kinds of files that are offered, as an input's `accept` names them. */
  accept: string;
  camera?: boolean;
  multiple?: boolean;
}

/** Opens the browser's file chooser (or camera); gives no files when the user closes it. */
export function chooseFiles({ accept, camera, multiple = false }: FileWish): Promise<File[]> {
  return duringErrand(
    () =>
      new Promise((resolve) => {
        const input = document.createElement('input');
        input.type = 'file';
        input.accept = accept;
        input.multiple = multiple;
        if (camera) input.setAttribute('capture', 'environment');
        input.hidden = true;
        const settle = () => {
          input.remove();
          resolve([...(input.files ?? [])]);
        };
        input.addEventListener('change', settle);
        input.addEventListener('cancel', settle);
        // Older browsers don't tell that the chooser was closed; who taps the page has come back to it.
        window.addEventListener('pointerdown', settle, { capture: true, once: true });
        // Some browsers tell nothing to an input that stands outside the page.
        document.body.append(input);
        input.click();
      }),
  );
}

/** Puts a file among the user's downloads. */
export function handOver(file: Blob, name: string) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = name;
  link.click();
  // Some browsers read the file only after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}
