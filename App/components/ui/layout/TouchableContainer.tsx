import {type ComponentProps, createContext, useContext} from 'react';
import {Pressable, TouchableOpacity, type View} from 'react-native';

type TouchableContainerProps = ComponentProps<typeof TouchableOpacity>;

const PressContext = createContext<TouchableContainerProps | undefined>(undefined);

/** Button with scrolling content. Wrap that content in a `TouchableContent`. */
export const TouchableContainer = (props: TouchableContainerProps) => (
  <TouchableOpacity {...props}>
    <PressContext value={props}>{props.children}</PressContext>
  </TouchableOpacity>
);

/**
 * Returns the long press handler of the `TouchableContainer` around the component, for buttons
 * inside it.
 */
export const useParentLongPress = () => useContext(PressContext)?.onLongPress;

/**
 * Content of a scroll view inside a `TouchableContainer`. Takes the touches and passes presses on to
 * the container. If the container took the touches, the content couldn't scroll on phones.
 */
export const TouchableContent = (props: ComponentProps<typeof View>) => {
  const button = useContext(PressContext);
  return (
    <Pressable
      {...props}
      onPress={button?.onPress}
      onLongPress={button?.onLongPress}
      // Disable the `Pressable` if there is no button around it. An enabled one would capture
      // touches even without a handler.
      disabled={!button || button.disabled}
      accessible={false}
      tabIndex={-1}
    />
  );
};
