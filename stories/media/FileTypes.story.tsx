/*
 * Renders one file badge per type in a wrapping row, from short extensions to a full MIME type.
 */
import {SVGFileType} from 'App/components/ui/files/SVGFileType';
import {View} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'FileTypes', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * Entries serve as React keys, so they must be unique, and a doubled space would add an empty
 * type.
 */
const TYPES = 'pdf xlsx xls docx doc jpg heic png xml application/zip mov mp4 txt rtf gif'.split(
  ' ',
);

export const Badges = () => (
  <View style={storyStyles.rowWrap}>
    {TYPES.map(type => (
      <SVGFileType key={type} fileType={type} style={storyStyles.marginBottom} />
    ))}
  </View>
);
