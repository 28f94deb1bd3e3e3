import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import type { GestureResponderHandlers, LayoutChangeEvent } from 'react-native';
import UIManager from 'react-native-web/dist/exports/UIManager';
import * as ResponderSystem from 'react-native-web/dist/modules/useResponderEvents/ResponderSystem';

type LayoutListener = (event: LayoutChangeEvent) => void;

type HostListeners = GestureResponderHandlers & { onLayout?: LayoutListener };

const layoutListeners = new WeakMap<Element, LayoutListener>();
let sizes: ResizeObserver | undefined;

/**
 * The position of an element in its parent. The package's own function asks all ancestors, of which
 * a screen has dozens.
 */
function readLayout(node: HTMLElement) {
  const parent = node.parentElement ?? document.body;
  const [left, top] =
    parent === node.offsetParent
      ? [parent.scrollLeft - parent.clientLeft, parent.scrollTop - parent.clientTop]
      : [parent.offsetLeft, parent.offsetTop];
  return {
    x: node.offsetLeft - left,
    y: node.offsetTop - top,
    width: node.offsetWidth,
    height: node.offsetHeight,
  };
}

/** Reports the layout of elements whenever their sizes change. */
function getSizes() {
  sizes ??= new ResizeObserver((entries) => {
    for (const { target } of entries) {
      if (!(target instanceof HTMLElement && target.isConnected)) continue;
      const event: object = {
        nativeEvent: { layout: readLayout(target), target },
        timeStamp: Date.now(),
      };
      // Called separately, so that a listener that throws does not stop the others.
      queueMicrotask(() => layoutListeners.get(target)?.(event as LayoutChangeEvent));
    }
  });
  return sizes;
}

/** An element with one of these props can respond to touches. */
const offers = ['Start', 'Move', 'Scroll', 'SelectionChange'].flatMap((what) => [
  `on${what}ShouldSetResponder`,
  `on${what}ShouldSetResponderCapture`,
]) as (keyof GestureResponderHandlers)[];

const measures = {
  measure(this: Element, callback: () => void) {
    UIManager.measure(this, callback);
  },
  measureInWindow(this: Element, callback: () => void) {
    UIManager.measureInWindow(this, callback);
  },
  measureLayout(this: Element, of: Element, onSuccess: () => void, onFail: () => void) {
    UIManager.measureLayout(this, of, onFail, onSuccess);
  },
};

/**
 * The HTML element of a view or a text, with React Native's methods and events. Most elements need
 * none of these, so no effect runs when they are rendered again. With another tag, React creates a
 * new element.
 */
export function useHost(tag: string, ref: Ref<unknown> | undefined, listeners: HostListeners) {
  const host = useRef<HTMLElement>(null);
  const { onLayout } = listeners;
  const hasLayout = Boolean(onLayout);
  const hasTouch = offers.some((name) => listeners[name]);

  useImperativeHandle(ref, () => {
    const node = host.current;
    return node?.localName === tag ? Object.assign(node, measures) : null;
  }, [tag]);

  const touch = hasTouch ? listeners : undefined;
  useLayoutEffect(() => {
    const node = host.current;
    if (node && onLayout) layoutListeners.set(node, onLayout);
    if (node && touch) ResponderSystem.addNode(host, node, touch);
  }, [tag, onLayout, touch]);
  useLayoutEffect(() => {
    const node = host.current;
    if (!node || !(hasLayout || hasTouch)) return;
    if (hasLayout) getSizes().observe(node);
    if (hasTouch) ResponderSystem.attachListeners();
    return () => {
      if (hasLayout) getSizes().unobserve(node);
      if (hasTouch) ResponderSystem.removeNode(host);
    };
  }, [tag, hasLayout, hasTouch]);

  return host;
}
