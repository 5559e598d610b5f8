import type {readTextFile as readNatively, writeTextFile as writeNatively} from './textFiles';

export const externalFilesDirectory = '';

/** A page has no folders to write to. */
export const writeTextFile: typeof writeNatively = async () => undefined;

export const readTextFile: typeof readNatively = async uri => (await fetch(uri)).text();
