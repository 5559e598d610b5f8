import type {readTextFile as readNatively, writeTextFile as writeNatively} from './textFiles';

export const externalFilesDirectory = '';

/** Web pages can't write to folders. */
export const writeTextFile: typeof writeNatively = async () => undefined;

export const readTextFile: typeof readNatively = async uri => (await fetch(uri)).text();
