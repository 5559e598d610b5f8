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
  /** Part of the address of photos that are on the server, such as "claim-item-photo". */
  photoSource?: string;
  /** Returns the press handler of a file's remove button. If undefined, there are no buttons. */
  onRemoveFile?: (index: number) => () => void;
  uploads?: readonly Upload[];
  onRetry?: () => void;
  testID?: string;
};

const STORED_IMAGE_TYPES = ['png', 'jpg', 'gif', 'jpeg'];

const isImage = (type?: string) => !!type?.startsWith('image/');

export const getPreviewUrl = (file: AttachedFile, photoSource?: string): string | undefined => {
  const {id, type = '', path, uri} = file;
  // Photo that is stored on the server.
  if (id && photoSource && STORED_IMAGE_TYPES.includes(type)) {
    return `${AppConfig.apiV3Url}/${photoSource}/${id}/?file=1`;
  }
  // Photo that the user has taken or selected.
  if (path && isImage(file.mime ?? type)) {
    return path;
  }
  // Stored file with its own URL, or image that the user has selected as a document.
  return file.file_path_url || (isImage(type) ? uri : undefined);
};

/** Returns unique React keys, even if the same file is in the list twice. */
export const getFileKeys = (files: readonly AttachedFile[]) => {
  const counts = new Map<string, number>();
  return files.map(({path, uri, id}) => {
    const key = `${path ?? uri}-${id}`;
    const count = (counts.get(key) ?? 0) + 1;
    counts.set(key, count);
    return `${key}-${count}`;
  });
};

export const FilesCarousel = ({files, photoSource, ...props}: FilesCarouselProps) => {
  const {onRemoveFile: getRemover, uploads, onRetry, testID} = props;
  const [viewerIndex, setViewerIndex] = useState(0);
  const [isViewerOpen, setIsViewerOpen] = useState(false);
  const previews = files.map(file => getPreviewUrl(file, photoSource));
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
            isDisabled={!getRemover}
            onPressButton={() => getRemover?.(index)()}
            onPressPhoto={() => {
              // Count only the previous files with a preview, because the viewer shows no others.
              setViewerIndex(compact(previews.slice(0, index)).length);
              setIsViewerOpen(true);
            }}
            fileType={file.type ?? file.mime}
            fileSize={file.size}
            upload={uploads?.find(upload => isSameFile(upload.file, file))}
            onRetry={onRetry}
          />
        ))}
      </ScrollView>
      <ImageViewer
        visible={isViewerOpen}
        imageUrls={compact(previews)}
        index={viewerIndex}
        onCancel={() => setIsViewerOpen(false)}
      />
    </>
  );
};

const styles = StyleSheet.create({strip: {flexGrow: 0}, content: {paddingBottom: 24}});
