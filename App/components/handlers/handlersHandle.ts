import type {Fields} from 'App/helpers/server/coerce';

/** Runs what a block or a worker names, such as "navigate" or "modal". */
type RunHandler = (handler: string, handlerProps?: Fields) => void;

let instance: RunHandler | undefined;

/** The mounted handlers; none before the app has started. */
export const getHandlers = () => instance;

export const setHandlers = (runHandler?: RunHandler) => {
  instance = runHandler;
};
