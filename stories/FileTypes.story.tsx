import {FileForDownload} from 'App/components/ui/files/FileForDownload';
import {SVGFileType} from 'App/components/ui/files/SVGFileType';
import {View} from 'react-native';
import {iosAction} from './helpers/action';
import type {StoryFile} from './helpers/story';
import {storyStyles} from './helpers/storyStyles';

export default {title: 'FileTypes', args: storyStyles.paddingMedium} satisfies StoryFile;

const TYPES = 'pdf xlsx xls docx doc jpg heic png xml application/zip mov mp4 txt rtf gif'.split(
  ' ',
);
const onPress = iosAction('onPress');

export const Badges = () => (
  <View style={storyStyles.rowWrap}>
    {TYPES.map(type => (
      <SVGFileType key={type} fileType={type} style={storyStyles.marginBottom} />
    ))}
  </View>
);
export const Download = () => <FileForDownload type="XLSX" onPress={onPress} />;
export const DownloadDark = () => (
  <FileForDownload type="pdf" title="Счёт на оплату" isDarkMode onPress={onPress} />
);
