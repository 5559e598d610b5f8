import {TimeDelay} from 'App/config/TimeDelay';
import type {UploadOptions} from './request';

/**
 * Cancels an upload after 30 seconds without progress. It has no other time limit, because files
 * take long on a slow connection.
 */
export const withUploadTimeout = async <Response extends {problem: unknown}>(
  {signal, onUploadProgress}: UploadOptions,
  send: (options: UploadOptions) => Promise<Response>,
): Promise<Response> => {
  const controller = new AbortController();
  const cancel = () => controller.abort();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isStuck = false;
  const restartTimer = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      isStuck = true;
      cancel();
    }, TimeDelay.delay30000);
  };
  signal?.addEventListener('abort', cancel);
  // The caller may have cancelled the upload while its file was being read.
  if (signal?.aborted) {
    cancel();
  }
  restartTimer();
  const response = await send({
    signal: controller.signal,
    onUploadProgress: progress => {
      restartTimer();
      onUploadProgress?.(progress);
    },
  });
  clearTimeout(timer);
  signal?.removeEventListener('abort', cancel);
  return isStuck ? {...response, problem: 'TIMEOUT_ERROR'} : response;
};
