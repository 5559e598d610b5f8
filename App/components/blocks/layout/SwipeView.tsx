import type {ServerStyle} from 'App/api/records/block';
import {NestedBlocks, useBlockContext} from 'App/components/blocks/NestedBlocks';
import {useHandler, type WithHandler} from 'App/components/blocks/useHandler';
import {Trash} from 'App/components/icons/actions';
import {SwipeRow} from 'App/components/ui/layout/SwipeRow';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {toAbsoluteLink} from 'App/helpers/navigation/links';

type SwipeViewProps = WithHandler & {
  id?: string;
  components?: unknown;
  /** URL of an SVG for the delete button. */
  iconUri?: string;
  iconStyle?: ServerStyle;
  disabled?: boolean;
};

/** Row of blocks. A swipe reveals its delete button. */
export const SwipeView = ({handler, handlerProps, iconUri, ...props}: SwipeViewProps) => {
  const runHandler = useHandler();
  const {indexItem, rowKey} = useBlockContext();
  const remove = {
    title: 'Удалить',
    type: 'delete',
    Icon: iconUri ? undefined : Trash,
    iconUri: iconUri && toAbsoluteLink(iconUri),
    iconStyle: getTransformBlockStyle(props.iconStyle),
    testID: `trash-${indexItem}`,
    handleAction: () => {
      if (handler) {
        runHandler(handler, handlerProps);
      }
    },
  };
  return (
    <SwipeRow
      rowKey={rowKey}
      actions={[remove]}
      disableSwipe={props.disabled || !handler}
      testID={props.id}
    >
      <NestedBlocks records={props.components} />
    </SwipeRow>
  );
};
