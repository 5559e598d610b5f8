import {TimeDelay} from 'App/config/TimeDelay';
import type {UploadOptions} from './request';

/** A file on a slow line may take its time; one that doesn't move any more is given up. */
export const withUploadTimeout = async <Response extends {problem: unknown}>(
  {signal, onUploadProgress}: UploadOptions,
  send: (options: UploadOptions) => Promise<Response>,
): Promise<Response> => {
  const controller = new AbortController();
  const stop = () => controller.abort();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isStuck = false;
  const awaitSign = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      isStuck = true;
      stop();
    }, TimeDelay.delay30000);
  };
  signal?.addEventListener('abort', stop);
  awaitSign();
  const response = await send({
    signal: controller.signal,
    onUploadProgress: progress => {
      awaitSign();
      onUploadProgress?.(progress);
    },
  });
  clearTimeout(timer);
  signal?.removeEventListener('abort', stop);
  return isStuck ? {...response, problem: 'TIMEOUT_ERROR'} : response;
};
