/*
 * Shows the file download block for one order invoice; the dark export is the same story.
 */
import {FileDownload} from 'App/components/blocks/order/FileDownload';
import type {StoryFile} from '../helpers/story';

export default {title: 'FileDownloadBlock'} satisfies StoryFile;

export const Regular = () => <FileDownload id={12402925} label="Счёт по заказу № 12402925" />;
export const Dark = Regular;
