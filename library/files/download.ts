import { Orv } from "#framework";

export interface Download {
  url: string;
  /** Where the file goes on the phone. */
  path: string;
  /** Hears the fraction that has arrived, which is 0 while the size isn't known, and how many bytes that are. */
  onProgress?: (fraction: number, arrived: number) => void;
  onSuccess: (path: string) => void;
  /** Hears what the container tells of the failure. */
  onFailure: (...reasons: unknown[]) => void;
}

/** Fetches a file; it goes on when the page only closes its progress dialog. */
export function downloadFile({ url, path, onProgress, onSuccess, onFailure }: Download) {
  const task = Orv.DownLoadManager.createUserTask(url, path);
  task.addEvent("onSuccess", () => onSuccess(path));
  task.addEvent("onFailure", onFailure);
  if (onProgress) {
    task.addEvent("loading", (total: unknown, loaded: unknown) => {
      const fraction = Number(total) > 0 ? Math.min(1, Number(loaded) / Number(total)) : 0;
      onProgress(fraction, Number(loaded));
    });
  }
  task.start();
}
