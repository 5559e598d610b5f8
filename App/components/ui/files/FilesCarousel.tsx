import type {AttachedFile} from 'App/api/records/file';
import {ImageViewer} from 'App/components/ui/images/ImageViewer';
import {AppConfig} from 'App/config/AppConfig';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {isSameFile, type Upload} from 'App/store/uploads';
import {compact} from 'es-toolkit/array/compact';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {PhotoPreviewTile} from './PhotoPreviewTile';

type FilesCarouselProps = {
  files: readonly AttachedFile[];
  /** Where the server keeps the stored ones, such as "claim-item-photo". */
  photoSource?: string;
  /** Gives the press handler of a file's cross; without it no tile has one. */
  onRemoveFile?: (index: number) => () => void;
  /** How far they have come on their way to the server. */
  uploads?: readonly Upload[];
  /** Sends again what failed. */
  onRetry?: () => void;
  testID?: string;
};

const STORED_IMAGE_TYPES = ['png', 'jpg', 'gif', 'jpeg'];

const isImage = (type?: string) => !!type?.startsWith('image/');

/** The address of a file's picture; nothing for a file that isn't one. */
export const getPreview = (file: AttachedFile, photoSource?: string): string | undefined => {
  const {id, type = '', path, uri} = file;
  if (id && photoSource && STORED_IMAGE_TYPES.includes(type)) {
    return `${AppConfig.apiV3Url}/${photoSource}/${id}/?file=1`;
  }
  if (path && isImage(file.mime ?? type)) {
    return path;
  }
  return file.file_path_url || (isImage(type) ? uri : undefined);
};

/** The same file may be there twice. */
export const getFileKeys = (files: readonly AttachedFile[]) => {
  const counts = new Map<string, number>();
  return files.map(({path, uri, id}) => {
    const name = `${path ?? uri}-${id}`;
    const count = (counts.get(name) ?? 0) + 1;
    counts.set(name, count);
    return `${name}-${count}`;
  });
};

/** Attached files side by side; the photos among them open full screen. */
export const FilesCarousel = ({files, photoSource, onRemoveFile, ...props}: FilesCarouselProps) => {
  const {uploads, onRetry, testID} = props;
  const [opened, setOpened] = useState(0);
  const [isOpen, setIsOpen] = useState(false);
  const previews = files.map(file => getPreview(file, photoSource));
  const keys = getFileKeys(files);
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.content}
        testID={testID}
      >
        {files.map((file, index) => (
          <PhotoPreviewTile
            key={keys[index]}
            index={index}
            photoPath={previews[index]}
            isDisabled={!onRemoveFile}
            onPressButton={() => onRemoveFile?.(index)()}
            onPressPhoto={() => {
              setOpened(compact(previews.slice(0, index)).length);
              setIsOpen(true);
            }}
            fileType={file.type ?? file.mime}
            fileSize={file.size}
            upload={uploads?.find(upload => isSameFile(upload.file, file))}
            onRetry={onRetry}
          />
        ))}
      </ScrollView>
      <ImageViewer
        visible={isOpen}
        imageUrls={compact(previews)}
        index={opened}
        onCancel={() => setIsOpen(false)}
      />
    </>
  );
};

const styles = StyleSheet.create({strip: {flexGrow: 0}, content: {paddingBottom: 24}});
