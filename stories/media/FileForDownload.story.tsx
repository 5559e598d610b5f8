/*
 * Shows the download block with an empty title, with a title in dark mode and with no title at
 * all, all three sharing one press handler.
 */
import {FileForDownload} from 'App/components/ui/files/FileForDownload';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'FileDownloadBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

const onPress = iosAction('download');

export const Regular = () => <FileForDownload type="img" title="" onPress={onPress} />;
export const RegularDark = () => (
  <FileForDownload type="pdf" title="Invoice 120394" isDarkMode onPress={onPress} />
);
/**
 * The type is in upper case here, while the other stories pass lower case, so both spellings get
 * rendered.
 */
export const WithoutTitle = () => <FileForDownload type="XLSX" onPress={onPress} />;
