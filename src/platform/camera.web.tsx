/*
 * Plays the camera's stream in a video element and makes a picture from the frame on show when the
 * parent calls `takePicture`. The stream lives as long as the effect, which also reports when it
 * can't be opened or ends.
 */
import { useEffect, useImperativeHandle, useRef } from 'react'
import { keepBlob } from '@/platform/blobs'
import type { LiveCameraProps } from '@/platform/camera.types'
import { labelOfPhoto, PICTURE_WIDTH } from '@/platform/pictureRules'
import { encodePicture } from '@/platform/shrinkPicture.web'

/** The browser asks for the permission in its own words. */
export function LiveCamera({ ref, onStatus }: LiveCameraProps) {
  const video = useRef<HTMLVideoElement>(null)

  useEffect(() => {
    const opening = openCamera()
    opening.then(
      (stream) => {
        if (video.current) video.current.srcObject = stream
        // `onended` fires when the camera is lost or its permission withdrawn, not when `stop()`
        // is called, so the cleanup below reports nothing.
        for (const track of stream.getTracks()) track.onended = () => onStatus('unavailable')
      },
      () => onStatus('unavailable'),
    )
    // Also a camera that opens only after the screen has closed is switched off again.
    return () =>
      void opening.then(
        (stream) => stream.getTracks().forEach((track) => track.stop()),
        () => {},
      )
  }, [onStatus])

  useImperativeHandle(ref, () => ({
    async takePicture() {
      const view = video.current
      // The width is 0 until the stream's first data has arrived; there is no frame to encode
      // before that.
      if (!view?.videoWidth) throw new Error('The camera gave no picture')
      const label = labelOfPhoto()
      return keepBlob(await encodePicture(view, view.videoWidth, view.videoHeight, label.type), label)
    },
  }))

  // Browsers commonly refuse to start a video by itself unless it is muted, and iPhones need
  // `playsInline` to keep it in the page.
  return <video ref={video} aria-hidden autoPlay muted playsInline onPlaying={() => onStatus('ready')} style={fill} />
}

/**
 * `async` turns a missing `mediaDevices`, as on a page not served securely, into a rejection that
 * ends as "unavailable". The wishes for camera and width are not binding, so a laptop's only
 * camera will do.
 */
const openCamera = async () =>
  navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', width: { ideal: PICTURE_WIDTH } } })

const fill = { position: 'absolute', width: '100%', height: '100%', objectFit: 'contain' } as const
