import type {Fields} from 'App/helpers/server/coerce';

/** Runs the handler with this name, such as "navigate" or "modal". */
type RunHandler = (handler: string, handlerProps?: Fields) => void;

let instance: RunHandler | undefined;

/** Returns the function that runs handlers, or undefined before `HandlerContainer` is mounted. */
export const getHandlers = () => instance;

export const setHandlers = (runHandler?: RunHandler) => {
  instance = runHandler;
};
